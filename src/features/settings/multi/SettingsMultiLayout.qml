import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    readonly property SettingsMulti multi: page as SettingsMulti

    heading: qsTr("Multi Settings")

    SettingsCard {
        title: qsTr("Device")

        SettingChoice {
            automationId: "ddDefaultFacility"
            items: root.vm.FacilityCollection
            key: "ID"
            name: "DefaultFacilityId"
            text: qsTr("Default Facility")
        }
        SettingChoice {
            automationId: "ddTruckLoadReportPrinter"
            displayMember: "PrintingStationCode"
            items: root.vm.PrintingStationCollection
            key: "PrintingStationId"
            name: "SelectedTruckLoadReportPrinterId"
            text: qsTr("Truck Load Report Printer")
        }
        SettingSwitch { name: "OverridePickerFunctionality"; text: qsTr("Override Picker Functionality") }
        SettingSwitch { name: "ReceiptOnlyDevice"; text: qsTr("Receipt Only Device") }
        SettingButtons {
            JexPrimaryButton {
                automationId: "btnRefreshMasterData"
                text: qsTr("Refresh Master Data")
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
