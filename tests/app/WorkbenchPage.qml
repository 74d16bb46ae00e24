import QtQuick
import Quorvel.Core
import Quorvel.Design

// What the operator does here is written into `done`.
StackBox {
    id: root

    property Page page
    property string done
    readonly property var bins: Array.from({ length: 60 }, (_, i) => ({ Code: "Bin " + (i + 1), Checked: false }))

    color: Theme.page
    objectName: "workbench"

    EntryField {
        automationId: "txtRemark"
        text: "old"
        onCompleted: text => root.done += `entered ${text};`
    }
    ComboSelect {
        automationId: "cmbBin"
        displayMember: "Code"
        items: root.bins
        onEdited: root.done += `chose ${selectedItem.Code};`
    }
    DataGrid {
        StackBox.preferredHeight: 250
        objectName: "grdBins"
        rows: root.bins
        selectionMode: DataGrid.Single
        swipeActions: SwipeAction {
            text: "Delete"
            onTriggered: row => root.done += `deleted ${row.Code};`
        }
        onSelected: row => root.done += `selected ${row.Code};`

        GridColumn { field: "Code"; width: 200 }
        GridColumn {
            editable: true
            field: "Checked"
            kind: GridColumn.Check
            onEdited: row => root.done += `ticked ${row.Code};`
        }
    }
    ScrollColumn {
        StackBox.expand: true

        AppButton { enabled: false; text: "Commit" }
        Item { implicitHeight: 2000 }
        AppButton { text: "Save"; onClicked: root.done += "saved;" }
    }
}
