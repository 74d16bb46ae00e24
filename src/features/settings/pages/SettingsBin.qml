import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    heading: "Bin Settings"

    SettingsCard {
        title: "Bin Settings"

        SettingSwitch { name: "SingleBinLotperLoad"; text: "Single Bin Lot per Load" }
        SettingSwitch { name: "UseLocationsForBin"; text: "Use Locations"; visible: root.vm.IsOnSite }
    }
    SettingsCard {
        title: "Bin Tip"

        SettingOptions {
            items: [
                { id: "chkTipWithoutWeight", text: "Tip without Weight" },
                { id: "chkScanOnly", text: "Scan Only (Third party Bin Weight provider)" }
            ]
            name: "BinTipType"
        }
    }
    SettingsCard {
        title: "Default Values"

        SettingChoice {
            automationId: "cmbDefaultPickGang"
            displayMember: "Code"
            items: root.vm.PickGangCollection
            key: "Lookup"
            name: "DefaultPickGangCode"
            text: "Pick Gang"
        }
        SettingChoice {
            automationId: "cmbDefaultBinType"
            displayMember: "PalletTypeDescription"
            items: root.vm.BinTypeCollection
            key: "PalletTypeCode"
            name: "DefaultBinTypeCode"
            text: "Bin Type"
        }
        SettingChoice {
            automationId: "cmbDefaultRoom"
            displayMember: "RoomCode"
            items: root.vm.RoomCollection
            key: "RoomCode"
            name: "DefaultRoomCode"
            text: "Room"
        }
    }
}
