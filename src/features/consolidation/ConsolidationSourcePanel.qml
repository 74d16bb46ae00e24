import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework
import Quorvel.Features.Consolidation

/// The reference, the source that is selected, and the list of all sources.
ScrollColumn {
    id: panel

    required property PalletConsolidationViewModel vm
    /// Where Return leads from the source's entry.
    property alias nextField: number.nextField

    padding: 0

    Halves {
        StackBox {
            SectionPanel {
                title: "Option"

                FormGrid {
                    columns: "110,*"

                    CaptionLabel { text: "Reference" }
                    EntryField {
                        automationId: "txtReference"
                        keptLength: 6
                        numericKeyboard: true
                        text: panel.vm.Reference
                        onEdited: panel.vm.Reference = text
                    }
                }
            }
            SectionPanel {
                extras: JexIcon {
                    StackBox.align: Qt.AlignVCenter
                    automationId: "imgSourceSelected"
                    color: "white"
                    iconSource: "scan"
                    size: 24
                    visible: panel.vm.IsSourceSelected
                }
                title: "Source Pallet"
                onHeaderTapped: panel.vm.IsSourceSelected = true

                FormGrid {
                    columns: "110,*"

                    CaptionLabel { text: "Pallet Number" }
                    PalletNumberEntry {
                        id: number

                        automationId: "txtSourcePallet"
                        hasClearButton: true
                        keepsFocus: panel.vm.IsSourceSelected
                        text: panel.vm.SourcePalletNumber
                        onCompleted: text => panel.vm.SourcePalletNumber_CompletedCommand(text)
                        onEdited: panel.vm.SourcePalletNumber = text
                    }
                }
                CaptionLabel { look: Theme.captionBoldLabelStyle; text: "Material" }
                PalletMaterialStrip { pallet: panel.vm.SelectedSourcePallet?.Header }
                PalletHoldLines { columns: "110,*"; pallet: panel.vm.SelectedSourcePallet?.Header }
            }
        }
        SectionPanel {
            StackBox.expand: true
            StackBox.minimumHeight: 200
            title: "Source Pallets"

            DataGrid {
                StackBox.expand: true
                objectName: "gridSourcePallet"
                rows: panel.vm.SourcePalletCollection
                selectedItem: panel.vm.SelectedSourcePallet
                selectionMode: DataGrid.Single
                sizer: GridColumn.Star
                swipeActions: SwipeAction {
                    icon: "delete"
                    text: "Delete"
                    onTriggered: row => panel.vm.SourcePalletNumber_RemovedCommand(row.PalletNumber)
                }
                onSelected: row => {
                    panel.vm.SelectedSourcePallet = row;
                    panel.vm.SourcePalletNumber_ChangedCommand();
                }

                GridColumn { field: "Header.PalletNumber"; header: "Pallet Number" }
                GridColumn {
                    alignment: Qt.AlignHCenter
                    cellStyle: row => row.IsSameDryMatter ? { background: "lightgreen", bold: true, color: "black" }
                                                          : { background: "red", bold: true, color: "black" }
                    field: "Header.DryMatter"
                    header: "Dry Matter"
                    sizer: GridColumn.Fixed
                    width: 100
                }
                GridColumn { field: "Header.Packs"; header: "Packs" }
            }
        }
    }
}
