import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property ErrorSoundsViewModel vm: page.viewModel as ErrorSoundsViewModel

    footer: ButtonGroup { buttonList: root.vm.FooterButtons; stackButtons: root.width < 700 }

    JexDropdown {
        automationId: "rddSounds"
        flyoutDataSource: root.vm.DropdownSounds
        isOptional: true
        labelText: "Error Sound"
        selectedValue: root.vm.SelectedSound
        onEdited: root.vm.SelectedSound = selectedValue ?? null
    }
}
