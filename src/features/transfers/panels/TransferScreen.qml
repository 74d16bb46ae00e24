import QtQuick
import Quorvel.Design
import Quorvel.Features.Transfers
import Quorvel.Pallets

/// What both ends of a transfer have around their two panels: side by side when lying, else one step each.
WorkScreen {
    id: root

    readonly property PalletTransferViewModel vm: page.viewModel as PalletTransferViewModel
    property alias details: detailsStep.data
    property alias pallets: palletsStep.data

    choices: BarPicker {
        automationId: "cboMaterialGroup"
        displayMember: "MaterialGroupCode"
        hint: "Material Group"
        items: root.vm.CoolstoreIntegrationCollection
        selectedItem: root.vm.SelectedCoolstoreIntegration
        onChosen: item => root.vm.SelectedCoolstoreIntegration = item
    }

    StepPages {
        StackBox.expand: true
        current: root.vm.Steps.Current
        isSideBySide: root.width >= root.height
        steps: root.vm.Steps.ProgressStepsCollection
        onEdited: root.vm.Steps.Current = current

        TabPage { id: detailsStep }
        TabPage { id: palletsStep }
    }
}
