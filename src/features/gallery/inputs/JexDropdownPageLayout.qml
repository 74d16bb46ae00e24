import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property JexDropdownViewModel vm: page.viewModel as JexDropdownViewModel

    columnWidth: 392

    JexHeading { headingType: ControlType.JexHeadingType.SubHeading; text: "Single Select" }
    Subject { text: "Sports" }
    JexDropdown {
        automationId: "cmbDropdownSports"
        enabled: root.vm.IsSportEnabled
        flyoutDataSource: root.vm.SportsList
        helperText: root.vm.SportHelperText
        labelText: "Favourite sport"
        selectedValue: root.vm.SelectedSport
        showError: root.vm.IsSportInvalid
        onEdited: root.vm.SelectedSport = selectedValue ?? null
    }
    JexHeading {
        headingType: ControlType.JexHeadingType.Text
        horizontalAlignment: Text.AlignHCenter
        lines: 1
        text: root.vm.SelectedSport?.Description
    }
    Options { buttonList: root.vm.SportListOptions }

    Subject { text: "Animals" }
    JexDropdown {
        automationId: "cmbDropdowAnimals"
        flyoutDataSource: root.vm.AnimalsList
        labelText: "Favourite animal"
    }

    Subject { text: "Dinosaurs" }
    JexDropdown {
        automationId: "cmbDropdownDinosaurs"
        flyoutDataSource: root.vm.Dinosaurs
        helperText: "Select your favourite dinosaur"
        isOptional: root.vm.DinoIsOptional
        labelText: "Dinosaur"
        searchFlyoutModel: root.vm.DinosaursFlyoutModel
        selectedValue: root.vm.SelectedDino
        onEdited: root.vm.SelectedDino = selectedValue ?? null
    }
    Options { buttonList: root.vm.DinosaurListOptions }

    JexHeading { headingType: ControlType.JexHeadingType.SubHeading; text: "Multi Select" }
    JexDropdown {
        StackBox.margins: [0, 0, 0, 80]
        automationId: "cmbDropdownSportsMultiSelect"
        flyoutDataSource: root.vm.CarsList
        helperText: "Multi Select"
        isMultiSelect: true
        labelText: "American Car Manufacturer(s)"
        selectedValues: root.vm.MultiFavouriteCars
        onEdited: root.vm.MultiFavouriteCars = selectedValues
    }

    component Subject: JexHeading { headingType: ControlType.JexHeadingType.SubHeading2 }
    component Options: ButtonGroup { stackButtons: true; stretchButtons: Platform.isPhone }
}
