pragma ComponentBehavior: Bound

import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Cubing

/// The nine attribute boxes and the materials that they leave, above the buttons that are placed in it.
StackBox {
    id: panel

    required property CubingViewModel vm
    /// The material can be chosen also while the work is in another panel.
    property bool isChoiceAlwaysOn: false
    property int collapse: SectionPanel.Never
    default property alias buttons: bar.data

    readonly property CubeMaterials materials: vm.Materials
    readonly property bool isActive: vm.ActivePanel === CubingViewModel.MaterialPanel

    component ChoiceSection: SectionPanel {
        active: panel.isActive || panel.isChoiceAlwaysOn
        collapse: panel.collapse
        dimmed: !panel.isActive
    }
    /// Shows <name>Collection and Selected<name>.
    component AttributeBox: CodeDescriptionSelect {
        required property string name

        automationId: `ddl${name}`
        items: panel.materials[`${name}Collection`]
        selectedItem: panel.materials[`Selected${name}`]
        onEdited: panel.materials[`Selected${name}`] = selectedItem
    }
    component FilterBox: AttributeBox {
        onEdited: panel.materials.Material_ApplyCommand()
    }
    component Attribute: StackBox {
        property alias caption: label.text

        spacing: 0

        CaptionLabel { id: label; lines: 1 }
    }

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        Halves {
            StackBox.expand: choice.expanded

            ChoiceSection {
                title: "Material Attributes"

                StarGrid {
                    columns: "*,*"

                    Attribute {
                        caption: "Brand"

                        FilterBox { name: "Brand" }
                    }
                    Attribute {
                        StarGrid.column: 1
                        caption: "Pallet Base"

                        FilterBox { name: "PalletBase" }
                    }
                    Attribute {
                        StarGrid.row: 1
                        caption: "Pack Man."

                        FilterBox {
                            descriptionMember: "PackManufacturerDescription"
                            displayMember: "PackManufacturerCode"
                            name: "PackManufacture"
                        }
                    }
                    Attribute {
                        StarGrid.column: 1
                        StarGrid.row: 1
                        caption: "Label Ind."

                        FilterBox { name: "LabellingIndicator" }
                    }
                }
            }
            ChoiceSection {
                id: choice

                StackBox.expand: true
                extras: RoundBox {
                    StackBox.minimumWidth: 90
                    color: "yellowgreen"
                    radius: 6

                    CaptionLabel {
                        automationId: "lblNewPackCategory"
                        fontSize: 20
                        horizontalAlignment: Text.AlignHCenter
                        text: panel.materials.NewPackCategory
                        textColor: "black"
                    }
                }
                title: "Materials"

                DataGrid {
                    StackBox.expand: true
                    StackBox.preferredHeight: 100
                    objectName: "grdRepalMaterial"
                    resizableColumns: true
                    rowHeight: 30
                    rows: panel.materials.MaterialCollection
                    selectedItem: panel.materials.SelectedPackType
                    selectionMode: DataGrid.Single
                    sortable: true
                    onSelected: panel.materials.SelectedPackType = selectedItem

                    GridColumn { field: "Material"; header: "Material"; sizer: GridColumn.Fill }
                    GridColumn { field: "PackType"; header: "PackType"; width: 100 }
                    GridColumn { field: "LabellingIndicator"; header: "Labelling Ind."; width: 115 }
                }
            }
        }
        ChoiceSection {
            title: "Pallet Attributes"

            StarGrid {
                columns: "*,*,*"

                Attribute {
                    caption: "Pack Ind."

                    AttributeBox { listWidth: 500; name: "PackIndicator" }
                }
                Attribute {
                    StarGrid.column: 1
                    caption: "Sub Brand"

                    AttributeBox { name: "SubBrand" }
                }
                Attribute {
                    StarGrid.column: 2
                    caption: "Pack Label"

                    AttributeBox { listWidth: 400; name: "PackLabel" }
                }
                Attribute {
                    StarGrid.row: 1
                    caption: "Trial Pkg. Ind."

                    AttributeBox { name: "TrialPackingIndicator" }
                }
                Attribute {
                    StarGrid.column: 1
                    StarGrid.row: 1
                    caption: "Cust. Label"

                    AttributeBox { name: "CustomerLabel" }
                }
            }
        }
    }
    ActionBar {
        id: bar

        enabled: panel.vm.SelectedSourcePallet !== undefined
    }
}
