import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Donorrepack

/// The pallet's new material, its donor, and the packs that fill it up.
StackBox {
    id: view

    required property DonorRepackViewModel vm
    /// It is shown alone: it has the entry of packs itself, and leaves out what the step doesn't need.
    property bool isCompact: false
    readonly property bool showsTopUpOnly: isCompact && vm.IsTopUpEnabled

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        Halves {
            StackBox {
                SectionPanel {
                    active: view.vm.IsChangeMaterialEnabled
                    automationId: "cboChangeMaterial"
                    extras: RoundBox {
                        StackBox.align: Qt.AlignVCenter
                        color: "lightblue"
                        padding: [8, 0]
                        radius: 10

                        CaptionLabel { bold: true; text: `${view.vm.ValidUpdateMaterialCount}`; textColor: "black" }
                    }
                    title: "Change Material"
                    visible: !view.showsTopUpOnly

                    StarGrid {
                        columns: "4*,3*,90"

                        ComboSelect {
                            automationId: "cboNewMaterial"
                            columns: [{ member: "Material" }, { member: "Brand" }, { member: "Variety" },
                                { member: "FruitClass" }, { member: "GrowingMethod" }, { member: "FruitSize" },
                                { member: "PackType" }]
                            displayMember: "Material"
                            items: view.vm.MatchingMaterialsList
                            listWidth: 400
                            selectedItem: view.vm.SelectedNewMaterial
                            watermark: "New Material"
                            onEdited: view.vm.SelectedNewMaterial = selectedItem
                        }
                        InfoTile { StarGrid.column: 1; backColor: "lightsalmon"; value: view.vm.NewMaterialPackType }
                        AppButton {
                            StarGrid.column: 2
                            automationId: "btnSave"
                            look: Theme.primaryButtonStyle
                            text: "Save"
                            onClicked: view.vm.OnUpdateMaterial()
                        }
                    }
                }
                SectionPanel {
                    active: view.vm.IsDonorPalletEnabled
                    automationId: "cboDonorPallet"
                    title: "Donor Pallet"
                    visible: !view.showsTopUpOnly

                    RepackPalletEntry {
                        automationId: "txtDonorPalletNo"
                        material: view.vm.DonorPallet_MaterialDescription
                        number: view.vm.DonorPalletNo
                        onCompleted: text => view.vm.OnDonorPalletEnter(text)
                        onEdited: text => view.vm.DonorPalletNo = text
                    }
                }
                DonorScanPacksSection {
                    entry: view.vm.Packs
                    palletNumber: view.vm.DonorPalletNo
                    visible: view.showsTopUpOnly
                }
            }
            EnteredPacksSection {
                StackBox.expand: true
                active: view.vm.IsTopUpEnabled
                automationId: "cboTopUp"
                caption: "Topup Packs:"
                choices: StarGrid {
                    columns: "auto,2*,auto,3*"

                    CaptionLabel { text: "Pack Indr.:" }
                    PackIndicatorSelect { StarGrid.column: 1; labels: view.vm.Labels }
                    CaptionLabel { StarGrid.column: 2; text: "Cust. Label:" }
                    CustomerLabelSelect { StarGrid.column: 3; labels: view.vm.Labels }
                    CaptionLabel { StarGrid.row: 1; text: "Pack Label:" }
                    PackLabelSelect {
                        StarGrid.column: 1
                        StarGrid.columnSpan: 3
                        StarGrid.row: 1
                        labels: view.vm.Labels
                    }
                }
                listId: "imgValidatePallet"
                name: "TopUp"
                packs: view.vm.TopUpPacks
                palletNumber: view.isCompact ? view.vm.ReworkPalletNo : ""
                title: "Repack Top Up"
                vm: view.vm
            }
        }
    }
    StepButtons {
        canFinish: view.vm.IsTopUpEnabled
        clearId: "btnTopUpClear"
        clearText: view.vm.IsDonorPalletEnabled ? "Finish" : "Clear"
        doneId: "btnTopUpSave"
        enabled: view.vm.IsTopUpEnabled || view.vm.IsDonorPalletEnabled
        onCleared: view.vm.OnTopupClear()
        onFinished: view.vm.OnTopupSave()
    }
}
