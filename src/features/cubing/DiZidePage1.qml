import QtQuick
import Quorvel.Design
import Quorvel.Features.Cubing

/// The hi-cube's options and its two pallets, which can be exchanged at any step.
ScrollColumn {
    id: panel

    required property DiZideDeCubeViewModel vm

    readonly property bool isActive: vm.ActivePanel === CubingViewModel.PalletsPanel

    padding: 0

    CubeOptionSection { active: panel.isActive; vm: panel.vm }
    Halves {
        CubePalletSection {
            dimmed: !panel.isActive
            button: AppButton {
                automationId: "btnSourceHold"
                look: Theme.secondaryButtonStyle
                text: "Holds"
                onClicked: panel.vm.SourcePallet_HoldCommand()
            }
            isSource: true
            title: "Source Pallet"
            vm: panel.vm
        }
        CubePalletSection {
            StackBox.expand: true
            dimmed: !panel.isActive
            button: AppButton {
                automationId: "btnDestHold"
                look: Theme.secondaryButtonStyle
                text: "Holds"
                onClicked: panel.vm.DestPallet_HoldCommand()
            }
            isSource: false
            title: "Destination Pallet"
            vm: panel.vm
        }
    }
}
