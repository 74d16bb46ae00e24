import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalrework
import Quorvel.Rework

WorkScreen {
    id: root

    readonly property InternationalDonorRepackViewModel vm: page.viewModel as InternationalDonorRepackViewModel

    title: AppResources.Donor_Repack

    PanelColumns {
        id: panels

        StackBox.expand: true
        titles: [AppResources.Pallet, "Losses", "Top Up"]
        working: root.vm.IsDonorPalletEnabled ? 2 : root.vm.Source ? 1 : 0

        ScrollColumn {
            Halves {
                spacing: 4

                InternationalOptions { vm: root.vm }
                InternationalSourceSection {
                    StackBox.expand: true
                    title: AppResources.REPACK_PALLET
                    vm: root.vm

                    StackBox {
                        equal: true
                        orientation: Qt.Horizontal

                        InfoTile {
                            backColor: "skyblue"
                            caption: AppResources.Repack_Status
                            value: root.vm.Source?.RepackStatus
                            valueSize: 26
                        }
                        InfoTile {
                            backColor: "turquoise"
                            caption: AppResources.Condition_Check_Status
                            value: root.vm.Source?.ConditionCheckStatus
                            valueSize: 26
                        }
                    }
                    InternationalLinesGrid {
                        hasStatusColumn: false
                        rows: root.vm.SourceGrowerLines
                    }
                }
            }
        }
        InternationalLossesColumn {
            StarGrid.column: 1
            isCompact: panels.isNarrow
            vm: root.vm
        }
        ScrollColumn {
            StarGrid.column: 2

            Halves {
                spacing: 4

                StackBox {
                    spacing: 4

                    SectionPanel {
                        active: root.vm.IsDonorPalletEnabled
                        title: AppResources.DONOR_PALLET

                        InternationalPalletEntry {
                            entryId: "txtDonorPallet"
                            holdsId: "btnDonorHold"
                            material: root.vm.DonorMaterial
                            number: root.vm.DonorPalletNumber
                            onCompleted: text => root.vm.PalletNumber_CompletedCommand(text)
                            onEdited: root.vm.DonorPalletNumber = number
                            onHoldsClicked: root.vm.DonorPallet_HoldCommand()
                        }
                    }
                    InternationalPackScan {
                        visible: panels.isNarrow && root.vm.IsDonorPalletEnabled
                        vm: root.vm
                    }
                }
                SectionPanel {
                    id: topUpSection

                    StackBox.expand: true
                    active: root.vm.IsTopUpEnabled || root.vm.DestPalletNumber !== ""
                    automationId: "containerSave"
                    dimmed: !root.vm.IsTopUpEnabled
                    title: AppResources.REPACK_TOP_UP

                    extras: [
                        CaptionLabel {
                            text: root.vm.SourcePalletNumber
                            textColor: topUpSection.headerInk
                            visible: panels.isNarrow
                        },
                        SectionButton {
                            automationId: "imgValidatePallets"
                            iconSource: "info"
                            section: topUpSection
                            onClicked: root.vm.OnShowScannedTopUpPacks()
                        }
                    ]

                    MarkedPacksCount {
                        StackBox.expand: true
                        caption: AppResources.Topup_Packs
                        gridId: "gridPacksTopUp"
                        packs: root.vm.DonorPacks
                    }
                    ClearAndSave {
                        canSave: root.vm.IsTopUpEnabled
                        clearText: AppResources.Clear
                        saveText: AppResources.LSave
                        onClearClicked: root.vm.ClearRightPanel()
                        onSaveClicked: root.vm.SaveTopUp()
                    }
                }
            }
        }
    }
    HoldPopup {
        vm: root.vm
    }
    ShowPacksPopup {
        open: root.vm.IsPacksPopupOpen
        vm: root.vm
        onEdited: root.vm.IsPacksPopupOpen = open
    }
}
