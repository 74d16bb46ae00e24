import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// The defects that were counted, their total, and the buttons that take them off again.
StackBox {
    id: list

    required property DefectTally tally
    property bool hasGroups: true
    property var words: ({
        clearAll: "Clear All",
        clearSelected: "Clear Selected",
        total: "Total",
        defect: "Defect",
        quantity: "Quantity"
    })

    StarGrid {
        columns: "40*,40*,20*"

        AppButton {
            automationId: "btnClearDefects"
            look: Theme.secondButtonStyle
            text: list.words.clearAll
            onClicked: list.tally.ClearDefects()
        }
        AppButton {
            StarGrid.column: 1
            automationId: "btnClearSelectedDefect"
            look: Theme.secondButtonStyle
            text: list.words.clearSelected
            onClicked: list.tally.ClearSelectedDefect()
        }
        InfoTile {
            StarGrid.column: 2
            backColor: "skyblue"
            borderColor: "steelblue"
            caption: list.words.total
            value: list.tally.DefectTotal
            valueSize: 26
        }
    }
    DataGrid {
        StackBox.expand: true
        fitContent: true
        objectName: "gridDefects"
        rows: list.tally.DefectsFound
        selectedItem: list.tally.SelectedRow
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        onSelected: row => list.tally.SelectedRow = row

        GridColumn { alignment: Qt.AlignHCenter; field: "Group"; header: "Defect Group"; hidden: !list.hasGroups }
        GridColumn { alignment: Qt.AlignHCenter; field: "Defect"; header: list.words.defect; minimumWidth: 60 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Quantity"; header: list.words.quantity; minimumWidth: 100 }
    }
}
