import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    heading: "Misc Settings"

    SettingsCard {
        title: "General Settings"

        SettingEntry {
            automationId: "txtTarselPrintOnlineIPAddress"
            name: "TarselPackOnlineIPAddress"
            text: "Tarsel Print Online IP Address"
        }
        SettingSwitch { name: "AutoPopulateISODate"; text: "Auto populate ISO Date as Reference" }
        SettingSwitch { name: "ShowWifiSignalStrength"; text: "Show Wifi Signal Strength" }
        SettingSwitch { name: "ShowBatteryStatus"; text: "Show Battery Status" }
        SettingSwitch {
            name: "DisableTransferAndKeep"
            text: "Pallet Validation - Disable Transfer and Keep button"
        }
        SettingSwitch {
            name: "PalletValidationAutoPrintGrowerSummaryLabel"
            text: "Pallet Validation - Auto Print Grower Summary Label"
        }
        SettingSwitch {
            name: "BatchCameraScanningPalletValidation"
            text: "Batch Camera Scanning - Pallet Validation"
        }
        SettingSwitch { name: "PrintOnlinePrintTenLabels"; text: "Print Online Button - Print 10 labels" }
        SettingSwitch { name: "PalletEnquiryLandscapeView"; text: "Pallet Enquiry - Landscape View" }
    }
    SettingsCard {
        title: "Default Values"

        SettingChoice {
            automationId: "cmbDefaultProduce"
            displayMember: "ProduceDescription"
            items: root.vm.ProduceCollection
            key: "ProduceCode"
            name: "DefaultProduceCode"
            text: "Default Produce"
        }
        SettingChoice {
            automationId: "cmbDefaultMaterialGroup"
            displayMember: "MaterialGroupCode"
            items: root.vm.MaterialGroupCollection
            key: "MaterialGroupCode"
            name: "DefaultMaterialGroupCode"
            source: root.vm
            text: "Default Material Group"
        }
    }
    SettingsCard {
        title: "Orvanes Only"
        visible: root.vm.IsOrvanes

        SettingSwitch {
            name: "IsAllowToSendLoadout"
            text: "Loadout Validation - Override Commit Validation"
        }
    }
    SettingsCard {
        title: "Rework"

        WarmRoomRows { roomText: "Warm Room"; vm: root.vm }
    }
}
