import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    heading: qsTr("Misc Settings")

    SettingsCard {
        title: qsTr("General Settings")

        SettingEntry {
            automationId: "txtTarselPrintOnlineIPAddress"
            name: "TarselPackOnlineIPAddress"
            text: qsTr("Tarsel Print Online IP Address")
        }
        SettingSwitch { name: "AutoPopulateISODate"; text: qsTr("Auto populate ISO Date as Reference") }
        SettingSwitch { name: "ShowWifiSignalStrength"; text: qsTr("Show Wifi Signal Strength") }
        SettingSwitch { name: "ShowBatteryStatus"; text: qsTr("Show Battery Status") }
        SettingSwitch {
            name: "DisableTransferAndKeep"
            text: qsTr("Pallet Validation - Disable Transfer and Keep button")
        }
        SettingSwitch {
            name: "PalletValidationAutoPrintGrowerSummaryLabel"
            text: qsTr("Pallet Validation - Auto Print Grower Summary Label")
        }
        SettingSwitch {
            name: "BatchCameraScanningPalletValidation"
            text: qsTr("Batch Camera Scanning - Pallet Validation")
        }
        SettingSwitch { name: "PrintOnlinePrintTenLabels"; text: qsTr("Print Online Button - Print 10 labels") }
        SettingSwitch { name: "PalletEnquiryLandscapeView"; text: qsTr("Pallet Enquiry - Landscape View") }
    }
    SettingsCard {
        title: qsTr("Default Values")

        SettingChoice {
            automationId: "cmbDefaultProduce"
            displayMember: "ProduceDescription"
            items: root.vm.ProduceCollection
            key: "ProduceCode"
            name: "DefaultProduceCode"
            text: qsTr("Default Produce")
        }
        SettingChoice {
            automationId: "cmbDefaultMaterialGroup"
            displayMember: "MaterialGroupCode"
            items: root.vm.MaterialGroupCollection
            key: "MaterialGroupCode"
            name: "DefaultMaterialGroupCode"
            source: root.vm
            text: qsTr("Default Material Group")
        }
    }
    SettingsCard {
        title: qsTr("Orvanes Only")
        visible: root.vm.IsOrvanes

        SettingSwitch {
            name: "IsAllowToSendLoadout"
            text: qsTr("Loadout Validation - Override Commit Validation")
        }
    }
    SettingsCard {
        title: qsTr("Rework")

        WarmRoomRows { roomText: qsTr("Warm Room"); vm: root.vm }
    }
}
