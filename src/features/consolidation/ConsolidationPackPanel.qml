import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Consolidation

/// The entry of packs, what is to be moved, how full that makes the destination, and the save.
StackBox {
    id: panel

    required property PalletConsolidationViewModel vm

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        Halves {
            PackSelectionSection {
                dimmed: !panel.vm.AreAllPanelsEnabled
                packCaption: "Pack No"
                selection: panel.vm.Packs
                sequenceCaption: "Seq No"
                onViewRequested: panel.vm.ScannedPack_ViewCommand()
            }
            SectionPanel {
                id: lines

                StackBox.expand: true
                StackBox.minimumHeight: 140
                dimmed: !panel.vm.AreAllPanelsEnabled
                extras: CaptionLabel {
                    automationId: "lblDestPalletNumber"
                    look: Theme.defaultBoldLabelStyle
                    text: panel.vm.SelectedDestPallet?.PalletNumber
                    textColor: lines.headerInk
                }
                title: "Destination Pallet - Lines"

                DataGrid {
                    StackBox.expand: true
                    objectName: "grdDestPalletLines"
                    resizableColumns: true
                    rows: panel.vm.DestLinesGroupBy
                    selectionMode: DataGrid.Single
                    sizer: GridColumn.Star
                    sortable: true

                    GridColumn { field: "Packrun"; header: "Packrun" }
                    GridColumn { field: "Packs"; header: "Packs"; sizer: GridColumn.Fixed; width: 80 }
                    GridColumn { field: "Fruit"; header: "Fruit"; sizer: GridColumn.Fixed; width: 80 }
                    GridColumn { field: "SourcePalletNumber"; header: "Source" }
                }
            }
        }
    }
    Halves {
        StackBox.expand: false
        spacing: isLying ? 6 : 0

        ProgressTiles {
            padding: [0, 6, 0, 0]
            percentage: panel.vm.PackProgressPercentage
            progress: panel.vm.PackProgress
            scanned: panel.vm.PackScanned
        }
        ActionBar {
            enabled: panel.vm.AreAllPanelsEnabled
            padding: [0, 6]

            AppButton {
                automationId: "btnClear"
                enabled: panel.vm.DestLinesGroupBy.count > 0
                look: Theme.secondaryButtonStyle
                text: "Clear"
                onClicked: panel.vm.PackMove_ClearedCommand("")
            }
            AppButton {
                automationId: "btnSave"
                look: Theme.primaryButtonStyle
                text: "Save"
                onClicked: panel.vm.Pack_SaveCommand()
            }
        }
    }
}
