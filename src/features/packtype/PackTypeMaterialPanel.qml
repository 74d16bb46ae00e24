pragma ComponentBehavior: Bound

import QtQuick
import Quorvel.Design
import Quorvel.Features.Packtype

/// The seven filters, and the materials that they leave.
ScrollColumn {
    id: panel

    required property ChangePackTypeViewModel vm

    component Filter: PackTypeAttributeRow {
        onEdited: panel.vm.Material_ApplyCommand()
    }

    padding: 0

    Halves {
        SectionPanel {
            active: !!panel.vm.SelectedPallet
            bodySpacing: 4
            title: "PALLET ATTRIBUTES"

            Filter {
                attribute: panel.vm.Choices.BrandFilter
                automationId: "cmbBrand"
                caption: "Brand"
                displayMember: "CodeWithMarketer"
                listColumns: [{ member: "Code", width: 30 }, { member: "Description" }, { member: "MarketerCode" }]
            }
            Filter {
                attribute: panel.vm.Choices.PalletBaseFilter
                automationId: "cmbPalletBase"
                caption: "Pallet Base"
            }
            Filter {
                attribute: panel.vm.Choices.PackManufacturerFilter
                automationId: "cmbPackManufacturer"
                caption: "Pack Manufacturer"
            }
            Filter {
                attribute: panel.vm.Choices.PackDescriptionFilter
                automationId: "cmbPackDesc"
                caption: "Pack Descriptions"
                listColumns: [{ member: "Code" }]
                watermark: "Select Pack Description"
            }
            Filter {
                attribute: panel.vm.Choices.LabelIndicatorFilter
                automationId: "cmbLabelIndicator"
                caption: "Label Indicator"
            }
            Filter {
                attribute: panel.vm.Choices.PackStyleFilter
                automationId: "cmbPackStyle"
                caption: "Pack Style"
                listColumns: [{ member: "Code" }]
            }
            Filter {
                attribute: panel.vm.Choices.PackGraphicFilter
                automationId: "cmbPackGraphic"
                caption: "Pack Graphic"
                listColumns: [{ member: "Code" }]
            }
            StarGrid {
                columns: "160,*"

                AppButton {
                    StarGrid.column: 1
                    automationId: "btnResetFilters"
                    look: Theme.secondButtonStyle
                    text: "Reset Filters"
                    onClicked: panel.vm.Reset_Filters()
                }
            }
        }
        SectionPanel {
            StackBox.expand: true
            StackBox.minimumHeight: 200
            active: !!panel.vm.SelectedPallet
            title: "PACK TYPES"

            DataGrid {
                StackBox.expand: true
                objectName: "gridPackTypes"
                rowStyle: row => row.IsTooSmall ? { background: "red", color: "white" }
                                                : { background: "lightgreen", color: "black" }
                rows: panel.vm.FilteredMaterialCollection
                selectedItem: panel.vm.MaterialSelection
                selectionColor: "orange" // as "Material To"; the usual green is that of the other rows
                selectionMode: DataGrid.Single
                sizer: GridColumn.Star
                onSelected: row => panel.vm.ChooseMaterial(row)

                GridColumn { alignment: Qt.AlignHCenter; field: "Material"; header: "Material"; minimumWidth: 60 }
                GridColumn { alignment: Qt.AlignHCenter; field: "PackType"; header: "Pack Type"; minimumWidth: 60 }
                GridColumn {
                    alignment: Qt.AlignHCenter
                    field: "LabellingIndicator"
                    header: "Label Indicator"
                    minimumWidth: 100
                }
            }
        }
    }
}
