import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading
import Quorvel.Pallets

/// The last step of the loadout: signatures and the data of the load, side by side where there is room.
StackBox {
    id: step

    required property PalletLoadPreLoadViewModel vm
    readonly property bool isWide: width >= 760

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        onVisibleChanged: toTop()

        StarGrid {
            columns: step.isWide ? "*,*" : "*"
            spacing: 10

            StackBox {
                SignatureBlock { caption: "Driver signature"; sheet: step.vm.Signatures; type: SignatureSheet.Driver }
                SignatureBlock { caption: "Prepared By"; sheet: step.vm.Signatures; type: SignatureSheet.PreparedBy }
                SignatureBlock {
                    caption: "PIPS Verified"
                    sheet: step.vm.Signatures
                    type: SignatureSheet.PIPSVerified
                }
                StackBox {
                    orientation: Qt.Horizontal
                    visible: step.vm.IsContainer

                    CaptionLabel { StackBox.expand: true; text: "Pest Proofing Requirement Met" }
                    SegmentBar {
                        automationId: "segmentPestProofing"
                        segmentWidth: 80
                        selectedIndex: step.vm.PestProofingIndex
                        texts: ["Yes", "N/A"]

                        onEdited: step.vm.PestProofingIndex = selectedIndex
                    }
                }
                SignatureBlock {
                    caption: "ZOZ Confirmation"
                    sheet: step.vm.Signatures
                    type: SignatureSheet.ZOZConfirmation
                    visible: step.vm.ShowZOZSignature
                }
            }
            LoadoutDataSection {
                StarGrid.align: Qt.AlignTop
                StarGrid.column: step.isWide ? 1 : 0
                StarGrid.row: step.isWide ? 0 : 1
                vm: step.vm
            }
        }
    }
    ActionBar {
        AppButton {
            automationId: "btnValidate"
            enabled: step.vm.EnabledValidate
            look: Theme.standardButtonStyle
            text: "Validate"
            visible: step.vm.ShowValidateButton

            onClicked: step.vm.OnLoadoutCommand(PalletLoadPreLoadViewModel.Validate)
        }
        AppButton {
            automationId: "btnSave"
            enabled: step.vm.EnabledSave
            look: Theme.standardButtonStyle
            text: "Save"

            onClicked: step.vm.OnLoadoutCommand(PalletLoadPreLoadViewModel.Save)
        }
        AppButton {
            automationId: "btnCommit"
            enabled: step.vm.EnabledCommit
            look: Theme.standardButtonStyle
            text: "Commit"

            onClicked: step.vm.OnLoadoutCommand(PalletLoadPreLoadViewModel.Commit)
        }
    }
}
