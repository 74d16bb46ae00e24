import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Rollingrepack

/// The pallet that is being filled, the entry of packs, and the moves that wait to be saved.
StackBox {
    id: panel

    required property RollingRepackViewModel vm
    /// Leaves out what isn't needed in this step.
    property bool isCompact: false
    readonly property bool isChoosing: vm.Step === RollingRepackViewModel.DestinationPallet
    readonly property bool isMoving: vm.Step === RollingRepackViewModel.MovePacks

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        Halves {
            StackBox {
                SectionPanel {
                    active: panel.isChoosing
                    automationId: "borderDestinationPalletIndicators"
                    title: "Destination Pallet Indicators"
                    visible: panel.isChoosing || !panel.isCompact

                    StarGrid {
                        columns: "auto,*,auto,*"

                        CaptionLabel { text: "Pack Label:" }
                        PackLabelSelect { StarGrid.column: 1; automationId: "cboPPackLabel"; labels: panel.vm.Labels }
                        CaptionLabel { StarGrid.column: 2; text: "Cust.Label:" }
                        CustomerLabelSelect { StarGrid.column: 3; labels: panel.vm.Labels }
                        CaptionLabel { StarGrid.row: 1; text: "Pack.Indr:" }
                        PackIndicatorSelect { StarGrid.column: 1; StarGrid.row: 1; labels: panel.vm.Labels }
                        CaptionLabel { StarGrid.columnSpan: 2; StarGrid.row: 2; text: "Change Material:" }
                        ComboSelect {
                            StarGrid.column: 2
                            StarGrid.columnSpan: 2
                            StarGrid.row: 2
                            automationId: "cboPackType"
                            columns: [{ member: "PackType", width: 100 }, { member: "Material" },
                                { member: "LabellingIndicator" }, { member: "Brand" }]
                            displayMember: "PackType"
                            items: panel.vm.MatchingMaterialsList
                            listWidth: 400
                            selectedItem: panel.vm.SelectedNewPalletPackType
                            watermark: "Select PackType"
                            onEdited: panel.vm.SelectedNewPalletPackType = selectedItem
                        }
                    }
                }
                SectionPanel {
                    active: panel.isChoosing
                    automationId: "borderDestinationPallet"
                    title: "Destination Pallet"

                    RepackPalletEntry {
                        automationId: "txtPalletNumber"
                        material: panel.vm.DestinationPallet_MaterialDescription
                        number: panel.vm.NewPalletNumber
                        submits: create
                        onCompleted: text => panel.vm.OnNewPalletEnter(text)
                        onEdited: text => panel.vm.NewPalletNumber = text

                        AppButton {
                            id: create

                            automationId: "btnCreateNew"
                            look: Theme.secondaryButtonStyle
                            text: "Create New"
                            onClicked: panel.vm.OnCreateNewPallet()
                        }
                    }
                }
                ScanPacksSection {
                    active: panel.isMoving || panel.vm.Step === RollingRepackViewModel.FruitLoss
                    automationId: "borderScanPacks"
                    entry: panel.vm.Packs
                }
            }
            SectionPanel {
                id: moves

                StackBox.expand: true
                active: panel.isMoving
                automationId: "borderMovePacks"
                extras: SectionButton {
                    automationId: "imgShowPackInfo"
                    iconSource: "info.png"
                    section: moves
                    onClicked: panel.vm.OnShowPackInfo()
                }
                title: "Move Packs"

                PackTally {
                    active: panel.isMoving
                    caption: "Move Packs:"
                    entry: panel.vm.Packs
                    gridId: "gridMovePacks"
                    lines: panel.vm.DestPalletLinesSmy
                    progress: panel.vm.ScannedPackToMoveProgressAsString
                    tileId: "tileMovePacks"
                }
                SegmentedProgress {
                    progress: panel.vm.MovePackProgress
                    segments: panel.vm.DestPalletMaxPacks
                    visible: panel.vm.DestPalletMaxPacks > 0
                }
            }
        }
    }
    StepButtons {
        clearId: "btnClear"
        doneId: "btnSave"
        enabled: panel.isMoving
        onCleared: panel.vm.OnClearMovePacks()
        onFinished: panel.vm.OnSaveMovePacks()
    }
}
