import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: "Bin filling"

        SettingChoice {
            automationId: "ddBinFillingGrader"
            displayMember: "Code"
            items: root.vm.GraderCollection
            key: "ID"
            name: "BinFillingGraderId"
            text: "Select Grader"
        }
        SettingChoice {
            automationId: "ddBinFillingPrintingStation"
            displayMember: "PrintingStationCode"
            items: root.vm.PrintingStationCollection
            key: "PrintingStationId"
            name: "BinFillingPrintingStationId"
            text: "Select Printing Station"
        }
        SettingChoice {
            automationId: "ddBinFillingPalletType"
            displayMember: "PalletTypeDescription"
            items: root.vm.PalletTypeCollection
            key: "PalletTypeID"
            name: "BinFillingPalletTypeId"
            text: "Default Pallet Type"
        }
        SettingSwitch { name: "AllowBinFillingByDistance"; text: "Allow Bin Filling By Distance" }
        SettingSwitch { name: "EnableAlternatePalletNumbers"; text: "Alternate Pallet Numbers" }
        SettingSwitch { name: "ZeroDecimalPlaces"; text: "Zero Decimal Places" }
    }
}
