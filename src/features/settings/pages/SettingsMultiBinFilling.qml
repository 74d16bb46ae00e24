import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: qsTr("Bin filling")

        SettingChoice {
            automationId: "ddBinFillingGrader"
            displayMember: "Code"
            items: root.vm.GraderCollection
            key: "ID"
            name: "BinFillingGraderId"
            text: qsTr("Select Grader")
        }
        SettingChoice {
            automationId: "ddBinFillingPrintingStation"
            displayMember: "PrintingStationCode"
            items: root.vm.PrintingStationCollection
            key: "PrintingStationId"
            name: "BinFillingPrintingStationId"
            text: qsTr("Select Printing Station")
        }
        SettingChoice {
            automationId: "ddBinFillingPalletType"
            displayMember: "PalletTypeDescription"
            items: root.vm.PalletTypeCollection
            key: "PalletTypeID"
            name: "BinFillingPalletTypeId"
            text: qsTr("Default Pallet Type")
        }
        SettingSwitch { name: "AllowBinFillingByDistance"; text: qsTr("Allow Bin Filling By Distance") }
        SettingSwitch { name: "EnableAlternatePalletNumbers"; text: qsTr("Alternate Pallet Numbers") }
        SettingSwitch { name: "ZeroDecimalPlaces"; text: qsTr("Zero Decimal Places") }
    }
}
