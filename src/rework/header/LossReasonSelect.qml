import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// Chooses the loss reason of a booking, where the device's settings allow it.
ComboSelect {
    required property LossChoices losses

    automationId: "cboLossReason"
    columns: [{ member: "Category" }, { member: "Description" }]
    displayMember: "Category"
    enabled: losses.IsEnableReasonCode
    items: losses.FruitLossReasons
    listWidth: 400
    selectedItem: losses.SelectedFruitLossReason
    watermark: "Select Loss Reason"
    onEdited: losses.SelectedFruitLossReason = selectedItem
}
