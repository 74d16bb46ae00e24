pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Packtransfer

/// The material of the new packs, and the pallet that they go onto.
ScrollColumn {
    id: panel

    required property PackTransferViewModel vm
    readonly property PackTransferMaterials materials: vm.Materials

    component Indicator: ComboSelect {
        signal picked(item: var)

        displayMember: "Code"
        listWidth: 400
        onEdited: {
            picked(selectedItem);
            panel.materials.OnPalletIndicatorChanged();
        }
    }

    padding: 0

    Halves {
        SectionPanel {
            StackBox.expand: true
            active: panel.vm.IsDestPalletIndicatorEnabled
            automationId: "borderDestinationPalletIndicators"
            title: "Destination Pallet Indicators"

            StarGrid {
                columns: "auto,*,auto,*"

                CaptionLabel { text: "P.Style:" }
                Indicator {
                    StarGrid.column: 1
                    automationId: "cboPackStyle"
                    items: panel.materials.PackStyles
                    listWidth: 200
                    selectedItem: panel.materials.SelectedPackStyle
                    watermark: "Select Pack Style"
                    onPicked: item => panel.materials.SelectedPackStyle = item
                }
                CaptionLabel { StarGrid.column: 2; text: "Brand:" }
                Indicator {
                    StarGrid.column: 3
                    automationId: "cboBrand"
                    hasCodeColumn: true
                    items: panel.materials.Brands
                    selectedItem: panel.materials.SelectedBrand
                    watermark: "Select Brand"
                    onPicked: item => panel.materials.SelectedBrand = item
                }
            }
            StarGrid {
                columns: "auto,*,auto,*,auto,*"

                CaptionLabel { text: "Manuf:" }
                Indicator {
                    StarGrid.column: 1
                    automationId: "cboManufacturer"
                    hasCodeColumn: true
                    hidesSelected: true
                    items: panel.materials.Manufacturers
                    selectedItem: panel.materials.SelectedManufacturer
                    watermark: "Select Pack Manufacturer"
                    onPicked: item => panel.materials.SelectedManufacturer = item
                }
                CaptionLabel { StarGrid.column: 2; text: "PD:" }
                Indicator {
                    StarGrid.column: 3
                    automationId: "cboPackDescription"
                    items: panel.materials.PackDescription
                    selectedItem: panel.materials.SelectedPackDescription
                    watermark: "Select Pack Description"
                    onPicked: item => panel.materials.SelectedPackDescription = item
                }
                CaptionLabel { StarGrid.column: 4; text: "PG:" }
                Indicator {
                    StarGrid.column: 5
                    automationId: "cboPackGraphic"
                    hasCodeColumn: true
                    items: panel.materials.PackGraphics
                    selectedItem: panel.materials.SelectedPackGraphic
                    watermark: "Select Pack Graphic"
                    onPicked: item => panel.materials.SelectedPackGraphic = item
                }
            }
            DataGrid {
                StackBox.expand: true
                StackBox.minimumHeight: 120
                StackBox.preferredHeight: 120
                objectName: "gridMaterials"
                rows: panel.materials.ValidMaterials
                selectedItem: panel.materials.SelectedValidMaterial
                selectionMode: DataGrid.Single
                sortable: true
                triStateSorting: true
                onSelected: row => panel.materials.SelectedValidMaterial = row

                GridColumn { field: "Brand"; header: "Brand"; width: 80 }
                GridColumn { field: "Material"; header: "Material"; sizer: GridColumn.Fill }
                GridColumn { field: "PackType"; header: "Pack Type"; width: 120 }
            }
        }
        SectionPanel {
            active: panel.vm.IsDestinationPalletEnabled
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

                    automationId: "btnCreateNewPallet"
                    look: Theme.secondaryButtonStyle
                    releasesFocus: true
                    text: " Create New pallet"
                    onClicked: panel.vm.OnCreateNewPallet()
                }
            }
            StarGrid {
                columns: "*,*,*"

                PackTransferFigure {
                    caption: "Pack Style "
                    color: "#d8ead7"
                    note: panel.vm.DestFruitPerPackHR
                    value: panel.vm.DestinationPallet_PackStyle
                }
                PackTransferFigure {
                    StarGrid.column: 1
                    caption: "Conversion"
                    color: "#ecddb9"
                    note: "Packs Fruit"
                    value: panel.vm.DestConverion_PackFruitHR
                }
                PackTransferFigure {
                    StarGrid.column: 2
                    caption: "Full Packs"
                    color: "#def2fa"
                    note: `Fruit: ${Numbers.showGrouped(panel.vm.DestinationPalletPartPackFruit, 0)}`
                    value: panel.vm.DestinationPalletPacksOnPallet
                }
            }
        }
    }
}
