import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Cubing

WorkScreen {
    id: root

    readonly property DeCubeViewModel vm: page.viewModel as DeCubeViewModel

    choices: ReworkPickers {
        enabled: root.vm.PackScanned === 0 && !root.vm.HasUnfinishedSave
        hasSiteCode: true
        header: root.vm.Header
    }

    PanelColumns {
        StackBox.expand: true
        shares: [35, 35, 30]
        // A scan may bring another source while its panel is out of sight.
        titles: [root.vm.SelectedSourcePallet?.PalletNumber ?? "Pallets", "Packs", "Material"]
        working: root.vm.ActivePanel === CubingViewModel.PalletsPanel ? 0
            : root.vm.ActivePanel === CubingViewModel.PacksPanel ? 1 : 2

        DeCubePallets { vm: root.vm }
        CubePackPanel {
            StarGrid.column: 1
            clearId: "btnClear"
            collapse: SectionPanel.PortraitOnly
            linesTitle: "Source Pallet Line"
            saveId: "btnSave"
            vm: root.vm
            onViewRequested: root.vm.Packs.CanShowScannedPackPopup = true

            DataGrid {
                StackBox.expand: true
                objectName: "grdSourcePalletLine"
                resizableColumns: true
                rows: root.vm.SourcePalletLineCollection
                selectionMode: DataGrid.Single
                sortable: true

                GridColumn { field: "Packrun"; header: "Packrun"; sizer: GridColumn.Fill }
                GridColumn { field: "Packs"; header: "Packs"; width: 65 }
                GridColumn { field: "Fruit"; header: "Fruit"; width: 65 }
                GridColumn { field: "OKUntilDate"; header: "Expiry ISO"; width: 100 }
            }
        }
        CubeMaterialPanel {
            id: material

            StarGrid.column: 2
            collapse: SectionPanel.PortraitOnly
            isChoiceAlwaysOn: true
            vm: root.vm

            AppButton {
                automationId: "btnClearPackType"
                look: Theme.secondaryButtonStyle
                text: "Clear"
                onClicked: root.vm.Materials.PackType_ClearedCommand()
            }
            AppButton {
                automationId: "btnChangePackType"
                enabled: material.isActive
                look: Theme.primaryButtonStyle
                text: "Save"
                onClicked: root.vm.PackType_ChangedCommand()
            }
        }
    }
    CurrentOrderPopup { vm: root.vm.Orders }
    PackSelectionPopups { selection: root.vm.Packs }
}
