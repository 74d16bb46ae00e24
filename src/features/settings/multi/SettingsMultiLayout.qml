import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    readonly property SettingsMulti multi: page as SettingsMulti

    heading: "Multi Settings"

    SettingsCard {
        title: "Device"

        SettingChoice {
            automationId: "ddDefaultFacility"
            items: root.vm.FacilityCollection
            key: "ID"
            name: "DefaultFacilityId"
            text: "Default Facility"
        }
        SettingChoice {
            automationId: "ddTruckLoadReportPrinter"
            displayMember: "PrintingStationCode"
            items: root.vm.PrintingStationCollection
            key: "PrintingStationId"
            name: "SelectedTruckLoadReportPrinterId"
            text: "Truck Load Report Printer"
        }
        SettingSwitch { name: "OverridePickerFunctionality"; text: "Override Picker Functionality" }
        SettingSwitch { name: "ReceiptOnlyDevice"; text: "Receipt Only Device" }
        SettingButtons {
            JexPrimaryButton {
                automationId: "btnRefreshMasterData"
                text: "Refresh Master Data"
                onClicked: root.multi.RefreshMasterData()
            }
        }
        CaptionLabel {
            look: Theme.captionLabelStyle
            sidePadding: 6
            text: root.vm.LastRefreshTZMultiMasterDataAsString
        }
    }
}
