import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Packtype

WorkScreen {
    id: root

    readonly property ChangePackTypeViewModel vm: page.viewModel as ChangePackTypeViewModel

    choices: ReworkPickers { header: root.vm.Header; teamHint: "Activity Team. " }

    PanelColumns {
        StackBox.expand: true
        shares: [32, 34, 34]
        // A scan may bring another pallet while its panel is out of sight.
        titles: [root.vm.SelectedPallet?.PalletNumber ?? "Pallet", "Pack Type", "Attributes"]
        working: root.vm.SelectedPallet ? 1 : 0

        PackTypePalletPanel { vm: root.vm }
        PackTypeMaterialPanel { StarGrid.column: 1; vm: root.vm }
        PackTypeSavePanel { StarGrid.column: 2; vm: root.vm }
    }
}
