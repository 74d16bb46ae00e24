pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Containers
import Quorvel.Pallets

WorkScreen {
    id: root

    readonly property AssignPalletsToContainerViewModel vm: page.viewModel as AssignPalletsToContainerViewModel

    choices: CoolstorePickers {
        choice: root.vm.Header
        siteMember: "CodeWithDesc"
    }

    PanelColumns {
        StackBox.expand: true
        panelWidth: Window.height < Theme.lowHeight ? 700 : 340
        shares: [58, 42]
        titles: [root.vm.SelectedPallet?.PalletNumber ?? "Pallet", "Location"]
        working: root.vm.IsEnabledSecondPanel ? 1 : 0

        ContainerPalletPanels { vm: root.vm }
        ContainerLocationPanels { StarGrid.column: 1; vm: root.vm }
    }
    OnDemand {
        when: root.vm.CanShowValidContainerPopup

        ValidContainerPopup { vm: root.vm }
    }
}
