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
    readonly property bool isWide: width >= 600

    orientation: isWide ? Qt.Horizontal : Qt.Vertical

    DataGrid {
        id: grid

        StackBox.expand: true
        StackBox.preferredHeight: 80
        rows: root.packs.GridData
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star

        GridColumn { alignment: Qt.AlignHCenter; field: "GrowerCode"; header: AppResources.Grower_Line }
        GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: AppResources.LPacks }
    }
    InfoTile {
        id: counter

        StackBox.align: root.isWide ? Qt.AlignTop : Qt.AlignLeft
        StackBox.preferredWidth: root.isWide ? 200 : (root.width - Theme.padding) / 2
        backColor: "skyblue"
        value: root.packs.XofY
        valueSize: 26
    }
}
