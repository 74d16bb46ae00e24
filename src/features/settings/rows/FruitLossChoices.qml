import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

/// The loss codes and the reason that the repack screens begin with.
StackBox {
    id: choices

    required property SettingsViewModel vm
    property alias reasonId: reason.automationId

    spacing: 0

    SettingChoice {
        automationId: "cmbDefaultFruitLossCode"
        isMultiple: true
        items: choices.vm.FruitLossCodeCollection
        key: "Code"
        name: "Repack_DefaultFruitLossCode"
        text: "Default Fruit Loss Code"
    }
    SettingChoice {
        id: reason

        items: choices.vm.FruitLossReasonCodeCollection
        key: "Category"
        name: "Repack_DefaultFruitLossReasonCode"
        text: "Default Fruit Loss Reason Code"
    }
}
