import QtQuick
import Quorvel.Design
import Quorvel.Features.Conditioncheck
import Quorvel.Pallets
import Quorvel.Rework

WorkScreen {
    id: root

    readonly property ConditionCheckViewModel vm: page.viewModel as ConditionCheckViewModel

    choices: CheckPickers { vm: root.vm }

    PanelColumns {
        StackBox.expand: true
        titles: ["Pallet", "Defects", "Result"]
        working: root.vm.HasPassed || root.vm.HasFailed ? 2 : root.vm.IsLineOpen ? 1 : 0

        CheckPalletColumn { vm: root.vm; onPinEntered: root.takeFocus() }
        CheckDefectsColumn { StarGrid.column: 1; vm: root.vm }
        CheckResultColumn { StarGrid.column: 2; vm: root.vm }
    }
    GetOrderPopup { vm: root.vm.Orders }
    HoldPopup { popupHeight: 350; vm: root.vm }
    ScannedPackPopup { vm: root.vm }
}
