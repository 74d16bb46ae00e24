import QtQuick
import Quorvel.Design

/// How strictly pallets are checked while a load is prepared.
StackBox {
    id: panel

    /// Before each caption. Under a heading none is needed.
    property string mark: " - "

    spacing: 0

    SwitchRow {
        automationId: "swPreLoadStrictValidationSwitch"
        name: "IsPreLoadStrictValidation"
        text: panel.mark + "Strict Validation"
    }
    SwitchRow {
        automationId: "swUseOrderManagementSwitch"
        name: "IsUseOrderManagement"
        text: panel.mark + "Use Order Management"
    }
    SwitchRow {
        automationId: "swRemoveAllocatedStatusSwitch"
        name: "IsRemoveAllocatedStatus"
        text: panel.mark + "Remove Allocated Status when UnPreloading"
    }
}
