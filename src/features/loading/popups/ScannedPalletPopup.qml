import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading

/// The pallets that are on the truck so far.
PopupFrame {
    id: popup

    required property PalletLoadPreLoadViewModel vm

    open: vm.CanShowScannedPalletPopup
    popupHeight: 600
    popupWidth: 450
    title: "Scanned Pallets"

    footer: AppButton {
        automationId: "btnClosePopup"
        text: "Close"

        onClicked: popup.close()
    }

    onEdited: vm.CanShowScannedPalletPopup = open

    DataGrid {
        StackBox.expand: true
        objectName: "gridScannedPallet"
        rowHeight: 36
        rows: popup.vm.ScannedPallets
        selectionMode: DataGrid.Single
        sortable: true

        GridColumn { field: "PalletNumber"; header: "Pallet Number" }
    }
}
