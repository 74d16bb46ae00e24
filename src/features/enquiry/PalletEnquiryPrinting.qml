import QtQuick
import Quorvel.Design
import Quorvel.Features.Enquiry

/// Chooses one document to print for the pallet on screen. It stays open after printing.
PopupFrame {
    id: popup

    required property EnquiryViewModel vm

    open: vm.CanShowPopup
    popupHeight: 300
    popupWidth: 400
    title: "Printer Selection"
    onEdited: vm.CanShowPopup = open

    footer: [
        AppButton {
            automationId: "btnCancel"
            look: Theme.secondButtonStyle
            text: "Cancel"
            onClicked: popup.vm.CanShowPopup = false
        },
        AppButton {
            automationId: "btnPrint"
            look: Theme.standardButtonStyle
            text: "Print"
            onClicked: popup.vm.OnPallet_PrintButtonClicked()
        }
    ]

    StackBox {
        padding: 10

        OptionButton {
            automationId: "chkPalletCard"
            checked: popup.vm.PrintPalletCard
            text: "Pallet Card"
            onEdited: popup.vm.PrintPalletCard = checked
        }
        OptionButton {
            automationId: "chkGrower"
            checked: popup.vm.PrintGrowerSummary
            text: "Grower Summary"
            onEdited: popup.vm.PrintGrowerSummary = checked
        }
        OptionButton {
            automationId: "chkBaseLabel"
            checked: popup.vm.PrintBaseLabel
            text: "Base Label"
            visible: popup.vm.ShowBaseLabel
            onEdited: popup.vm.PrintBaseLabel = checked
        }
        OptionButton {
            automationId: "chkCornerBoard"
            checked: popup.vm.PrintCornerBoard
            text: "Corner Board"
            onEdited: popup.vm.PrintCornerBoard = checked
        }
    }
}
