import QtQuick
import Quorvel.Design

/// A popup in which the operator marks one row and takes it. The view model closes it.
///
///     ChooseRowPopup {
///         title: "Available Envelopes"
///         open: root.vm.ShowPopup
///         onEdited: root.vm.ShowPopup = open
///         rows: root.vm.Envelopes
///         selectedItem: root.vm.SelectedEnvelope
///         onMarked: row => root.vm.SelectedEnvelope = row
///         onAccepted: root.vm.Accept()
///         onDeclined: root.vm.Decline()
///         GridColumn { header: "Envelope"; field: "Envelope" }
///     }
PopupFrame {
    id: popup

    default property alias columns: grid.columns
    property alias rows: grid.rows
    property alias selectedItem: grid.selectedItem
    property alias sizer: grid.sizer
    /// Stand above the rows.
    property alias filters: filterBox.data
    property alias acceptText: accept.text
    property alias acceptId: accept.automationId
    property alias canDecline: decline.visible

    signal marked(row: var)
    signal accepted
    signal declined

    popupHeight: 600
    popupWidth: 600
    onBackPressed: {
        if (canDecline)
            declined();
    }

    footer: [
        AppButton {
            id: decline

            automationId: "btnCancel"
            look: Theme.secondButtonStyle
            text: " Cancel "

            onClicked: popup.declined()
        },
        AppButton {
            id: accept

            automationId: "btnSelect"
            look: Theme.standardButtonStyle
            text: " Select "

            onClicked: popup.accepted()
        }
    ]

    StackBox {
        id: filterBox

        visible: children.length > 0
    }
    DataGrid {
        id: grid

        StackBox.expand: true
        objectName: "grdChoices"
        multiSorting: true
        rowHeight: Theme.touchHeight
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        sortable: true

        onSelected: row => popup.marked(row)
    }
}
