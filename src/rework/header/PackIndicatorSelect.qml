import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// Chooses the indicator of the packs that a pallet gets.
ComboSelect {
    required property LabelChoices labels

    automationId: "cboPackIndicator"
    displayMember: "Code"
    hasCodeColumn: true
    items: labels.PackIndicators
    listWidth: 400
    selectedItem: labels.SelectedPackIndicator
    watermark: "Select Pack Indicator"
    onEdited: labels.SelectedPackIndicator = selectedItem
}
