import QtQuick
import Quorvel.Design
import Quorvel.Features.Internationalorders

/// The packs that were validated for the order. A swipe takes one off.
PopupFrame {
    id: root

    required property OrderAllocateAndDispatchViewModel vm

    open: vm.CanShowScannedPackPopup
    popupHeight: 350
    title: "Scanned Packs"
    onEdited: vm.CanShowScannedPackPopup = open

    footer: AppButton {
        automationId: "btnClosePopup"
        text: "Close"
        onClicked: root.close()
    }

    CaptionLabel {
        horizontalAlignment: Text.AlignRight
        text: "Packs Scanned: " + packs.count
    }
    DataGrid {
        id: packs

        StackBox.expand: true
        objectName: "gridScannedPack"
        rows: root.vm.PackScannedCollection
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        sortable: true

        swipeActions: SwipeAction {
            icon: "delete"
            text: "Delete"
            onTriggered: row => root.vm.OnPack_Cleared(row.PackNumber)
        }

        GridColumn { field: "PackNumber"; header: "Pack Number" }
        GridColumn { field: "Packrun"; header: "Article" }
    }
}
