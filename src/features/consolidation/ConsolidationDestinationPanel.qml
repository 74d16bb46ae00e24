import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework
import Quorvel.Features.Consolidation

/// What a new pallet is made of, the destination, and the lines of all sources with the buttons that move them.
StackBox {
    id: panel

    required property PalletConsolidationViewModel vm
    readonly property alias entry: number

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        Halves {
            StackBox {
                SectionPanel {
                    dimmed: !panel.vm.AreAllPanelsEnabled
                    title: "New Pallet"

                    FormGrid {
                        columns: "auto,*,auto,*"

                        CaptionLabel { text: "Change Material" }
                        CodeDescriptionSelect {
                            StarGrid.columnSpan: 3
                            automationId: "ddlPackType"
                            descriptionMember: "Material"
                            displayMember: "PackType"
                            items: panel.vm.RepalMaterialSelectedCollection
                            selectedItem: panel.vm.SelectedPackType
                            onEdited: panel.vm.SelectedPackType = selectedItem
                        }
                        CaptionLabel { text: "Pack Ind" }
                        CodeDescriptionSelect {
                            automationId: "ddlPackIndicator"
                            items: panel.vm.Labels.PackIndicators
                            listWidth: 350
                            selectedItem: panel.vm.Labels.SelectedPackIndicator
                            onEdited: panel.vm.Labels.SelectedPackIndicator = selectedItem
                        }
                        CaptionLabel { text: "Pack Label" }
                        CodeDescriptionSelect {
                            automationId: "ddlPackLabel"
                            items: panel.vm.Labels.PackLabels
                            listWidth: 350
                            selectedItem: panel.vm.Labels.SelectedPackLabel
                            onEdited: panel.vm.Labels.SelectedPackLabel = selectedItem
                        }
                        CaptionLabel { text: "Cust. Label" }
                        CodeDescriptionSelect {
                            StarGrid.columnSpan: 3
                            automationId: "ddlCustomerLabel"
                            items: panel.vm.Labels.CustomerLabels
                            listWidth: 350
                            selectedItem: panel.vm.Labels.SelectedCustomerLabel
                            onEdited: panel.vm.Labels.SelectedCustomerLabel = selectedItem
                        }
                    }
                }
                SectionPanel {
                    dimmed: !panel.vm.AreAllPanelsEnabled
                    extras: DryMatterChip {
                        automationId: "lblDestDryMatter"
                        isSame: panel.vm.IsSameDryMatter
                        pallet: panel.vm.SelectedDestPallet
                    }
                    title: "Destination Pallet"
                    onHeaderTapped: panel.vm.IsSourceSelected = false

                    StackBox {
                        orientation: Qt.Horizontal

                        CaptionLabel { text: "Pallet Number" }
                        PalletNumberEntry {
                            id: number

                            StackBox.expand: true
                            automationId: "txtDestPallet"
                            hasClearButton: true
                            submits: create
                            text: panel.vm.DestPalletNumber
                            onCompleted: text => panel.vm.DestPalletNumber_CompletedCommand(text)
                            onEdited: panel.vm.DestPalletNumber = text
                        }
                        AppButton {
                            id: create

                            automationId: "btnNew"
                            enabled: panel.vm.AreAllPanelsEnabled
                            look: Theme.primaryButtonStyle
                            text: "New"
                            onClicked: panel.vm.Pallet_CreatedCommand()
                        }
                    }
                    PalletMaterialStrip { pallet: panel.vm.SelectedDestPallet }
                }
            }
            SectionPanel {
                StackBox.expand: true
                StackBox.minimumHeight: 200
                dimmed: !panel.vm.AreAllPanelsEnabled
                title: "Pallet Lines"

                DataGrid {
                    readonly property var source: panel.vm.SelectedSourcePallet?.PalletNumber

                    StackBox.expand: true
                    objectName: "grdSourcePalletLine"
                    resizableColumns: true
                    // A packrun may be on several sources: the lines of the selected one stand out.
                    rowStyle: {
                        const selected = panel.vm.SelectedSourcePallet?.PalletNumber;
                        return line => ({ bold: line.PalletNumber === selected });
                    }
                    rows: panel.vm.SourcePalletLineCollection
                    selectedItem: panel.vm.SelectedSourcePalletLine
                    selectionMode: DataGrid.Single
                    sortable: true
                    onSelected: row => panel.vm.SelectedSourcePalletLine = row
                    onSourceChanged: scrollToPlace(0, false) // where its lines stand

                    GridColumn { field: "Packrun"; header: "Packrun"; sizer: GridColumn.Fill }
                    GridColumn { field: "Packs"; header: "Packs"; width: 80 }
                    GridColumn { field: "Fruit"; header: "Fruit"; width: 80 }
                    GridColumn { field: "OKUntilDate"; header: "Expiry ISO"; width: 100 }
                }
            }
        }
    }
    ActionBar {
        padding: [0, 6]
        spacing: 6

        AppButton {
            automationId: "btnClearAll"
            enabled: panel.vm.AreAllPanelsEnabled
            look: Theme.secondaryButtonStyle
            text: "Clear All"
            onClicked: panel.vm.Pack_ClearAllCommand()
        }
        AppButton {
            automationId: "btnMove"
            enabled: panel.vm.AreAllPanelsEnabled
            look: Theme.primaryButtonStyle
            text: "Move Line"
            onClicked: panel.vm.Pack_MoveCommand()
        }
        AppButton {
            automationId: "btnMoveFruit"
            enabled: !!panel.vm.SelectedDestPallet && !!panel.vm.SelectedSourcePalletLine
            look: Theme.primaryButtonStyle
            text: "Move Fruit"
            onClicked: panel.vm.Pack_MoveFruitCommand()
        }
    }
}
