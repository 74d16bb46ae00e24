import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    heading: qsTr("Bin Settings")

    SettingsCard {
        title: qsTr("Bin Settings")

        SettingSwitch { name: "SingleBinLotperLoad"; text: qsTr("Single Bin Lot per Load") }
        SettingSwitch { name: "UseLocationsForBin"; text: qsTr("Use Locations"); visible: root.vm.IsOnSite }
    }
    SettingsCard {
        title: qsTr("Bin Tip")

        SettingOptions {
            items: [
                { id: "chkTipWithoutWeight", text: qsTr("Tip without Weight") },
                { id: "chkScanOnly", text: qsTr("Scan Only (Third party Bin Weight provider)") }
            ]
            name: "BinTipType"
        }
    }
    SettingsCard {
        title: qsTr("Default Values")

        SettingChoice {
            automationId: "cmbDefaultPickGang"
            displayMember: "Code"
            items: root.vm.PickGangCollection
            key: "Lookup"
            name: "DefaultPickGangCode"
            text: qsTr("Pick Gang")
        }
        SettingChoice {
            automationId: "cmbDefaultBinType"
            displayMember: "PalletTypeDescription"
            items: root.vm.BinTypeCollection
            key: "PalletTypeCode"
            name: "DefaultBinTypeCode"
            text: qsTr("Bin Type")
        }
        SettingChoice {
            automationId: "cmbDefaultRoom"
            displayMember: "RoomCode"
            items: root.vm.RoomCollection
            key: "RoomCode"
            name: "DefaultRoomCode"
            text: qsTr("Room")
        }
    }
}
