import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Cubing

WorkScreen {
    id: root

    readonly property DiZideDeCubeViewModel vm: page.viewModel as DiZideDeCubeViewModel

    choices: ReworkPickers {
        enabled: root.vm.ActivePanel === CubingViewModel.PalletsPanel
        hasSiteCode: true
        header: root.vm.Header
    }

    PanelColumns {
        StackBox.expand: true
        shares: [35, 35, 30]
        // A scan may bring another source while its panel is out of sight.
        titles: [root.vm.SelectedSourcePallet?.PalletNumber ?? "Pallets", "Material", "Packs"]
        working: root.vm.ActivePanel

        DiZidePage1 { vm: root.vm }
        DiZidePage2 { StarGrid.column: 1; vm: root.vm }
        DiZidePage3 { StarGrid.column: 2; hasFruitColumn: true; vm: root.vm }
    }
    CurrentOrderPopup { vm: root.vm.Orders }
    PackSelectionPopups { selection: root.vm.Packs }
    HoldPopup { vm: root.vm }
}
