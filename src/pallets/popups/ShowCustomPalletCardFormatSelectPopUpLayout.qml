import QtQuick
import Quorvel.Design
import Quorvel.Pallets

JexPopupDialogLayout {
    id: root

    readonly property ShowCustomPalletCardFormatSelectPopUp card: page as ShowCustomPalletCardFormatSelectPopUp

    JexDropdown {
        automationId: "cmbDropdownPrinters"
        flyoutDataSource: root.card.PrinterDatasource
        helperText: "Must select one"
        labelText: "Printer Select"
        selectedValue: root.card.SelectedPrinter
        onEdited: root.card.SelectedPrinter = selectedValue ?? null
    }
    JexDropdown {
        automationId: "cmbDropdownPalletcardFormat"
        flyoutDataSource: root.card.PalletCardDatasource
        helperText: "Must select one"
        labelText: "Pallet Card Format Select"
        selectedValue: root.card.SelectedPalletCardFormat
        onEdited: root.card.SelectedPalletCardFormat = selectedValue ?? null
    }
}
