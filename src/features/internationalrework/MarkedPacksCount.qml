import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalrework

/// The marked packs for each packrun, and of all.
StackBox {
    id: root

    required property MarkedPacks packs
    property alias gridId: grid.objectName
    property alias caption: counter.caption

    DataGrid {
        id: grid

        StackBox.expand: true
        StackBox.minimumHeight: 80
        fitContent: true
        rows: root.packs.GridData
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star

        GridColumn { alignment: Qt.AlignHCenter; field: "GrowerCode"; header: AppResources.Grower_Line }
        GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: AppResources.LPacks }
    }
    StarGrid {
        columns: "*,*"

        InfoTile {
            id: counter

            backColor: "skyblue"
            value: root.packs.XofY
            valueSize: 26
        }
    }
}
