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

        FormGrid {
            columns: "40*,60*"
            rows: "auto,auto,auto,auto,auto,auto,auto,auto"

            CaptionLabel { text: AppResources.Truck_Company }
            ComboSelect {
                automationId: "cmbTruckCompany"
                displayMember: "Code"
                items: root.vm.TruckCompanies
                selectedItem: root.vm.SelectedTruckCompany
                watermark: "Select Truck Company"
                onEdited: root.vm.SelectedTruckCompany = selectedItem
            }
            CaptionLabel { text: AppResources.Truck_Number }
            EntryField {
                automationId: "txtTruckNumber"
                longestScan: 6
                maximumLength: 10
                numericKeyboard: true
                text: root.vm.TruckNumber
                onEdited: root.vm.TruckNumber = text
            }
            CaptionLabel { text: AppResources.Container_Number }
            EntryField {
                automationId: "txtContainerNumber"
                text: root.vm.ContainerNumber
                onEdited: root.vm.ContainerNumber = text.toUpperCase()
            }
            CaptionLabel { text: AppResources.Permanent_Seal }
            EntryField {
                automationId: "txtPermanentSeal"
                maximumLength: 6
                numericKeyboard: true
                text: root.vm.PermanentSeal
                onEdited: root.vm.PermanentSeal = text
            }
            CaptionLabel { text: AppResources.Tare_Weight }
            NumberField {
                automationId: "txtTareWeight"
                decimals: 5
                maximumLength: 7
                number: root.vm.TareWeight
                onEdited: root.vm.TareWeight = number
            }
            CaptionLabel { text: AppResources.Temp_Logger_Door }
            EntryField {
                automationId: "txtTempLoggerDoor"
                maximumLength: 15
                text: root.vm.TempLoggerDoor
                onEdited: root.vm.TempLoggerDoor = text.toUpperCase()
            }
            CaptionLabel { text: AppResources.Temp_Logger_Coolstore }
            EntryField {
                automationId: "txtTempLoggerCoolstore"
                maximumLength: 15
                text: root.vm.TempLoggerCoolstore
                onEdited: root.vm.TempLoggerCoolstore = text.toUpperCase()
            }
            CaptionLabel { text: AppResources.Temp_Logger_Optional }
            EntryField {
                automationId: "txtTempLoggerOptional"
                maximumLength: 15
                text: root.vm.TempLoggerOptional
                onEdited: root.vm.TempLoggerOptional = text.toUpperCase()
            }
        }
    }
}
