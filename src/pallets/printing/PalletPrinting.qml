import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// The choice of a pallet's documents as a popup of the page, for pages that keep the view model themselves.
PopupFrame {
    id: popup

    required property PalletPrintingViewModel vm

    busy: vm.IsBusy
    headerHeight: 50
    open: vm.IsPopupOpen
    popupHeight: 400
    popupWidth: 400
    staysOpen: true
    title: vm.Title
    onEdited: vm.IsPopupOpen = open

    footer: [
        AppButton {
            automationId: "btnCancel"
            look: Theme.secondaryButtonStyle
            text: "Cancel"
            onClicked: popup.vm.IsPopupOpen = false
        },
        AppButton {
            automationId: "btnPrint"
            enabled: popup.vm.IsAnyChosen
            text: "Print"
            onClicked: popup.vm.ProcessPrintComand()
        }
    ]

    PalletDocuments {
        vm: popup.vm
    }
}
