import Quorvel.Design

/// How strictly pallets are checked while a load is prepared.
StackBox {
    spacing: 0

    SwitchRow { name: "IsPreLoadStrictValidation"; text: "Strict Validation" }
    SwitchRow { name: "IsUseOrderManagement"; text: "Use Order Management" }
    SwitchRow { name: "IsRemoveAllocatedStatus"; text: "Remove Allocated Status when UnPreloading" }
}
