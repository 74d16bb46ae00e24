pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Donorrepack

/// The entry of packs, and those of the pallet that were found good or bad.
StackBox {
    id: view

    required property DonorRepackViewModel vm
    /// It is shown alone, with the section of the present step only.
    property bool isCompact: false
    readonly property bool showsValidationOnly: isCompact && vm.IsRepackPacksEnabled

    component ValidationButtons: StepButtons {
        clearId: "btnClearValidated"
        doneId: "btnNext"
        doneText: "Next"
        onCleared: view.vm.OnValidatePacksClear()
        onFinished: view.vm.OnValidatePacksAdvance()
    }

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        Halves {
            DonorScanPacksSection {
                StackBox.align: Qt.AlignTop
                active: view.vm.IsScanPacksEnabled
                automationId: "cboScanPacks"
                entry: view.vm.Packs
                palletNumber: view.isCompact ? view.vm.ReworkPalletNo : ""
            }
            EnteredPacksSection {
                StackBox.expand: view.isCompact
                active: view.vm.IsRepackPacksEnabled
                automationId: "cboRepackPacks"
                caption: "Packs Validated:"
                listId: "btnValidatePallet"
                name: "Validated"
                packs: view.vm.ValidatedPacks
                title: "Validate Packs"
                visible: view.isCompact ? view.showsValidationOnly : view.vm.IsValidatePacksVisible
                vm: view.vm

                ValidationButtons { visible: !view.isCompact }
            }
            EnteredPacksSection {
                StackBox.expand: true
                active: view.vm.IsRepackLossesEnabled
                automationId: "cboLosses"
                caption: "Pack Loss:"
                choices: StarGrid {
                    columns: "auto,*,auto,auto"

                    CaptionLabel { text: "Repack Type:" }
                    RepackTypeSelect { StarGrid.column: 1; StarGrid.columnSpan: 3; vm: view.vm }
                    CaptionLabel { StarGrid.row: 1; text: "Loss Code(s):" }
                    LossCodeSelect {
                        StarGrid.column: 1
                        StarGrid.columnSpan: 3
                        StarGrid.row: 1
                        losses: view.vm.LossOptions
                        watermark: ""
                    }
                    CaptionLabel { StarGrid.row: 2; text: "Loss Reason:" }
                    LossReasonSelect { StarGrid.column: 1; StarGrid.row: 2; losses: view.vm.LossOptions }
                    CaptionLabel { StarGrid.column: 2; StarGrid.row: 2; text: "No Donor" }
                    ToggleSwitch {
                        StarGrid.column: 3
                        StarGrid.row: 2
                        automationId: "chkNoDonor"
                        checked: view.vm.NoDonorToggled
                        onEdited: view.vm.NoDonorToggled = checked
                    }
                }
                listId: "imgValidatePallets"
                name: "Lost"
                packs: view.vm.LossPacks
                title: "Repack Losses"
                visible: !view.showsValidationOnly
                vm: view.vm
            }
        }
    }
    ValidationButtons { visible: view.showsValidationOnly }
    StepButtons {
        clearId: "btnClear"
        doneId: "btnSavePacks"
        enabled: view.vm.IsRepackLossesEnabled
        visible: !view.showsValidationOnly
        onCleared: view.vm.OnLossPacksClear()
        onFinished: view.vm.OnLossPacksSave()
    }
}
