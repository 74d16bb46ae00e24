import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// Chooses the label of the packs that a pallet gets.
ComboSelect {
    required property LabelChoices labels

    automationId: "cboPackLabel"
    displayMember: "Code"
    hasCodeColumn: true
    items: labels.PackLabels
    listWidth: 400
    selectedItem: labels.SelectedPackLabel
    watermark: "Select Pack Label"
    onEdited: labels.SelectedPackLabel = selectedItem
}
