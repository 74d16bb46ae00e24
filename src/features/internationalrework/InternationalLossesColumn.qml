import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalrework
import Quorvel.Rework

/// Where packs are marked, and what is said about those that are lost.
ScrollColumn {
    id: root

    required property InternationalDonorRepackViewModel vm
    /// It is shown alone, and so names the pallet itself.
    property bool isCompact: false

    spacing: 4

    InternationalPackScan {
        visible: !root.isCompact || !root.vm.IsDonorPalletEnabled
        vm: root.vm
    }
    SectionPanel {
        id: lossSection

        StackBox.expand: true
        active: root.vm.IsLossesEnabled || root.vm.IsDonorPalletEnabled
        automationId: "containerRepackLosses"
        dimmed: root.vm.IsDonorPalletEnabled
        title: AppResources.REPACK_LOSSES

        extras: [
            CaptionLabel {
                text: root.vm.SourcePalletNumber
                textColor: lossSection.headerInk
                visible: root.isCompact
            },
            SectionButton {
                automationId: "imgValidatePallets"
                iconSource: "info"
                section: lossSection
                onClicked: root.vm.OnShowScannedLossPacks()
            }
        ]

        Halves {
            FormGrid {
                columns: "30*,70*"
                rows: "auto,auto,auto"

                CaptionLabel { text: AppResources.Repack_Type }
                ComboSelect {
                    automationId: "cmbRepackType"
                    displayMember: "Description"
                    items: root.vm.RepackTypes
                    selectedItem: root.vm.SelectedRepackType
                    watermark: "Select Repack Type"
                    onEdited: root.vm.SelectedRepackType = selectedItem
                }
                CaptionLabel { text: AppResources.Loss_Reason }
                ComboSelect {
                    automationId: "cmbLossReason"
                    displayMember: "Code"
                    hasCodeColumn: true
                    items: root.vm.FruitLossReasons
                    listWidth: 300
                    selectedItem: root.vm.SelectedFruitLossReason
                    watermark: "Select Loss Reason"
                    onEdited: root.vm.SelectedFruitLossReason = selectedItem
                }
                CaptionLabel { text: AppResources.Loss_Code_s_ }
                ComboSelect {
                    automationId: "cmbLossCodes"
                    displayMember: "Code"
                    hasCodeColumn: true
                    hasTokens: true
                    isMultiple: true
                    items: root.vm.FruitLossCodes
                    listWidth: 300
                    selectedItems: root.vm.SelectedFruitLossCode
                    watermark: AppResources.Select_Loss_Code_s_
                    onEdited: root.vm.SelectedFruitLossCode = selectedItems
                }
            }
            MarkedPacksCount {
                StackBox.expand: true
                caption: AppResources.Packs_Loss
                gridId: "gridPacksLoss"
                packs: root.vm.Packs
            }
        }
        ClearAndSave {
            canSave: !root.vm.IsDonorPalletEnabled
            clearText: root.vm.IsDonorPalletEnabled ? "Change Losses" : AppResources.Clear
            saveText: AppResources.LSave
            onClearClicked: root.vm.ClearMiddlePanel()
            onSaveClicked: root.vm.SaveLossesTransaction()
        }
    }
}
