import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// Chooses the loss codes of a booking.
ComboSelect {
    required property LossChoices losses

    automationId: "cboLossCode"
    displayMember: "Code"
    hasCodeColumn: true
    hasTokens: true
    isMultiple: true
    items: losses.FruitLossCodes
    listWidth: 300
    selectedItems: losses.SelectedFruitLossCode
    watermark: "Select Loss Code"
    onEdited: losses.SelectedFruitLossCode = selectedItems
}
