import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Consolidation

WorkScreen {
    id: root

    readonly property PalletConsolidationViewModel vm: page.viewModel as PalletConsolidationViewModel

    choices: ReworkPickers {
        enabled: !root.vm.HasUnfinishedSave
        hasSiteCode: true
        header: root.vm.Header
        siteHint: "Site"
    }

    PanelColumns {
        StackBox.expand: true
        shares: [30, 35, 35]
        // A scan may bring another source, or the destination, while their panels are out of sight.
        titles: [`Sources (${root.vm.SourcePalletCollection.count})`,
            root.vm.SelectedDestPallet?.PalletNumber ?? "Destination", `Packs (${root.vm.PackScanned})`]
        working: root.vm.SelectedDestPallet ? 2 : 0

        ConsolidationSourcePanel {
            // A narrow display doesn't show that entry now.
            nextField: destination.visible && !root.vm.IsSourceSelected ? destination.entry : null
            vm: root.vm
        }
        ConsolidationDestinationPanel { id: destination; StarGrid.column: 1; vm: root.vm }
        ConsolidationPackPanel { StarGrid.column: 2; vm: root.vm }
    }
    PackSelectionPopups { selection: root.vm.Packs }
}
