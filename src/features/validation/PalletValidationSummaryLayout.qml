import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Features.Validation

WorkScreen {
    id: root

    readonly property PalletValidatorViewModel vm: page.viewModel as PalletValidatorViewModel

    choices: StackBox {
        StackBox.expand: true
        orientation: Qt.Horizontal

        PrinterGroupPicker {
            StackBox.preferredWidth: 170
            automationId: "cmbPrinterGroup"
            choice: root.vm.PrinterGroupsCollection
            hint: "Tarsel Printer Group"
            visible: root.vm.IsPackhouse
        }
        // Nothing is printed in the coolstore, so it has nothing to offer.
        BarPicker {
            automationId: "cmbVZPrinterGroup"
            hint: "Tarsel Printer Group"
            visible: !root.vm.IsPackhouse
        }
        BarPicker {
            automationId: "ddlProductionFacility"
            displayMember: "CodeWithDesc"
            hint: "Site"
            items: root.vm.ProductionFacilityCollection
            selectedItem: root.vm.SelectedProductionFacility
            visible: root.vm.IsPackhouse
            onChosen: item => root.vm.SelectedProductionFacility = item
        }
        BarPicker {
            automationId: "ddlSite"
            displayMember: "CodeWithDesc"
            hint: "Site"
            items: root.vm.SiteCollection
            selectedItem: root.vm.SelectedSite
            visible: !root.vm.IsPackhouse
            onChosen: item => root.vm.SelectedSite = item
        }
    }

    PanelColumns {
        StackBox.expand: true
        titles: ["Pallet", "Check"]
        working: root.vm.IsChecking ? 1 : 0

        ValidatedPallet { vm: root.vm }
        PackAndCardCheck { StarGrid.column: 1; vm: root.vm }
    }
}
