import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework
import Quorvel.Features.Rollingrepack

WorkScreen {
    id: root

    readonly property RollingRepackViewModel vm: page.viewModel as RollingRepackViewModel

    choices: ReworkPickers { header: root.vm.Header; teamHint: "Activity Team. " }

    PanelColumns {
        id: panels

        StackBox.expand: true
        // A scan may bring another source while its panel is out of sight.
        titles: [`Sources (${root.vm.SourcePalletHeaders.count})`, "Destination", "Loss"]
        working: root.vm.Step === RollingRepackViewModel.SourcePallet ? 0
            : root.vm.Step === RollingRepackViewModel.FruitLoss ? 2 : 1

        SourcePallets { vm: root.vm }
        DestinationPallet { StarGrid.column: 1; isCompact: panels.isNarrow; vm: root.vm }
        FruitLossPanel { StarGrid.column: 2; isCompact: panels.isNarrow; vm: root.vm }
    }
    PackPopups { entry: root.vm.Packs }
    ShowPalletLinesInfo {
        open: root.vm.IsPalletLinesInfoOpen
        popupHeight: 540
        popupWidth: 600
        vm: root.vm
        onEdited: root.vm.IsPalletLinesInfoOpen = open
    }
}
