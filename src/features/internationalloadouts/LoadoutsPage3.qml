import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalloadouts

/// Truck, container and temperature loggers.
ScrollColumn {
    id: root

    required property LoadoutsViewModel vm

    padding: 4

    SectionPanel {
        StackBox.expand: true
        title: AppResources.Loadout_Details.toUpperCase()

        StarGrid {
            columns: "40*,60*"
            rows: "auto,auto,auto,auto,auto,auto,auto,auto"

            CaptionLabel { text: AppResources.Truck_Company }
            ComboSelect {
                StarGrid.column: 1
                automationId: "cmbTruckCompany"
                displayMember: "Code"
                items: root.vm.TruckCompanies
                selectedItem: root.vm.SelectedTruckCompany
                watermark: qsTr("Select Truck Company")
                onEdited: root.vm.SelectedTruckCompany = selectedItem
            }
            CaptionLabel { StarGrid.row: 1; text: AppResources.Truck_Number }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 1
                automationId: "txtTruckNumber"
                maximumLength: 10
                numericKeyboard: true
                text: root.vm.TruckNumber
                onEdited: root.vm.TruckNumber = text
            }
            CaptionLabel { StarGrid.row: 2; text: AppResources.Container_Number }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 2
                automationId: "txtContainerNumber"
                text: root.vm.ContainerNumber
                onEdited: root.vm.ContainerNumber = text.toUpperCase()
            }
            CaptionLabel { StarGrid.row: 3; text: AppResources.Permanent_Seal }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 3
                automationId: "txtPermanentSeal"
                maximumLength: 6
                numericKeyboard: true
                text: root.vm.PermanentSeal
                onEdited: root.vm.PermanentSeal = text
            }
            CaptionLabel { StarGrid.row: 4; text: AppResources.Tare_Weight }
            NumberField {
                StarGrid.column: 1
                StarGrid.row: 4
                automationId: "txtTareWeight"
                decimals: 5
                maximumLength: 7
                number: root.vm.TareWeight
                onEdited: root.vm.TareWeight = number
            }
            CaptionLabel { StarGrid.row: 5; text: AppResources.Temp_Logger_Door }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 5
                automationId: "txtTempLoggerDoor"
                maximumLength: 15
                text: root.vm.TempLoggerDoor
                onEdited: root.vm.TempLoggerDoor = text.toUpperCase()
            }
            CaptionLabel { StarGrid.row: 6; text: AppResources.Temp_Logger_Coolstore }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 6
                automationId: "txtTempLoggerCoolstore"
                maximumLength: 15
                text: root.vm.TempLoggerCoolstore
                onEdited: root.vm.TempLoggerCoolstore = text.toUpperCase()
            }
            CaptionLabel { StarGrid.row: 7; text: AppResources.Temp_Logger_Optional }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 7
                automationId: "txtTempLoggerOptional"
                maximumLength: 15
                text: root.vm.TempLoggerOptional
                onEdited: root.vm.TempLoggerOptional = text.toUpperCase()
            }
        }
    }
}
