import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// Chooses the customer label of the packs that a pallet gets.
ComboSelect {
    required property LabelChoices labels

    automationId: "cboCustomerLabel"
    displayMember: "Code"
    hasCodeColumn: true
    items: labels.CustomerLabels
    listWidth: 400
    selectedItem: labels.SelectedCustomerLabel
    watermark: "Select Customer Label"
    onEdited: labels.SelectedCustomerLabel = selectedItem
}
