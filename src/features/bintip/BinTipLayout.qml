pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Features.Bintip

WorkScreen {
    id: root

    readonly property BinTipViewModel vm: page.viewModel as BinTipViewModel
    readonly property bool isReadyToTip: !!vm.SelectedPackrun && (!!vm.SelectedBatch || vm.FilteredBatches.count === 0)

    choices: [
        BarPicker {
            automationId: "cboMaterialGroup"
            displayMember: "MaterialGroupCode"
            hint: "Material Group"
            items: root.vm.Header.MaterialGroups
            selectedItem: root.vm.Header.SelectedMaterialGroup
            watermark: "Select Material Group"
            onChosen: item => root.vm.Header.SelectedMaterialGroup = item
        },
        BarPicker {
            automationId: "cboSite"
            hint: "Coolstore"
            items: root.vm.Sites
            selectedItem: root.vm.SelectedSite
            watermark: "Select Coolstore"
            onChosen: item => root.vm.SelectedSite = item
        }
    ]

    PanelColumns {
        StackBox.expand: true
        scanned: 1
        shares: [40, 60]
        titles: ["Packrun", "Bins"]
        working: root.isReadyToTip ? 1 : 0

        TipPackrunColumn { vm: root.vm }
        TipBinsColumn { StarGrid.column: 1; vm: root.vm }
    }
    OnDemand {
        when: root.vm.IsWeightsDialogOpen

        BinWeights { vm: root.vm }
    }
}
