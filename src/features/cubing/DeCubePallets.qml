import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Features.Cubing

/// The de-cube's options and its two pallets, which can be changed at any step.
ScrollColumn {
    id: panel

    required property DeCubeViewModel vm

    readonly property bool isActive: vm.ActivePanel === CubingViewModel.PalletsPanel

    padding: 0

    CubeOptionSection { collapse: SectionPanel.PortraitOnly; dimmed: !panel.isActive; vm: panel.vm }
    Halves {
        CubePalletSection {
            id: source

            caption: "Pallet Number"
            collapse: SectionPanel.PortraitOnly
            dimmed: !panel.isActive
            isSource: true
            title: "Source Pallet"
            vm: panel.vm

            PalletHoldLines { pallet: source.pallet }
        }
        CubePalletSection {
            StackBox.expand: expanded
            button: AppButton {
                automationId: "btnNew"
                enabled: panel.isActive
                look: Theme.primaryButtonStyle
                text: "New"
                onClicked: panel.vm.Pallet_CreatedCommand()
            }
            caption: "Pallet Number"
            collapse: SectionPanel.PortraitOnly
            dimmed: !panel.isActive
            isSource: false
            title: "Dest. Pallet"
            vm: panel.vm
        }
    }
}
