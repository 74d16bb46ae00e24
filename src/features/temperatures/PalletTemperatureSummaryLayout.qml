pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Temperatures
import Quorvel.Pallets

WorkScreen {
    id: root

    readonly property PalletTemperatureViewModel vm: page.viewModel as PalletTemperatureViewModel

    choices: BarPicker {
        automationId: "ddlMaterialGroup"
        columns: [{ member: "MaterialGroupCode", width: 150 }, { member: "DefaultCoolstoreCode" }]
        displayMember: "MaterialGroupCode"
        hint: "Material Group "
        items: root.vm.CoolstoreIntegrationCollection
        selectedItem: root.vm.SelectedCoolstoreIntegration
        onChosen: item => root.vm.SelectedCoolstoreIntegration = item
    }

    onScannerTapped: vm.Steps.Current = 1

    StepPages {
        StackBox.expand: true
        current: root.vm.Steps.Current
        isSideBySide: root.width >= root.height
        steps: root.vm.Steps.ProgressStepsCollection
        onEdited: root.vm.Steps.Current = current

        TabPage {
            PalletTemperaturePage1 { anchors.fill: parent; vm: root.vm }
        }
        TabPage {
            PalletTemperaturePage2 { anchors.fill: parent; vm: root.vm }
        }
    }
    OnDemand {
        when: root.vm.CanShowBatchedPopup

        BatchedPopup { vm: root.vm }
    }
}
