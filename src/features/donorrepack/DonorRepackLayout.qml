import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Donorrepack

WorkScreen {
    id: root

    readonly property DonorRepackViewModel vm: page.viewModel as DonorRepackViewModel

    choices: ReworkPickers { header: root.vm.Header; teamHint: "Activity Team. " }

    PanelColumns {
        id: panels

        StackBox.expand: true
        titles: ["Pallet", "Packs", "Top Up"]
        working: root.vm.IsRepackPalletEnabled ? 0
            : root.vm.IsRepackPacksEnabled || root.vm.IsRepackLossesEnabled ? 1 : 2

        RepackPalletView { vm: root.vm }
        RepackPacksView { StarGrid.column: 1; isCompact: panels.isNarrow; vm: root.vm }
        RepackTopUpView { StarGrid.column: 2; isCompact: panels.isNarrow; vm: root.vm }
    }
    PackPopups { entry: root.vm.Packs }
    ShowPacksPopup {
        open: root.vm.IsPackPopUpOpen
        vm: root.vm
        onEdited: root.vm.IsPackPopUpOpen = open
    }
}
