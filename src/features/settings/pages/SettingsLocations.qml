import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: qsTr("Device level settings")

        SettingChoice {
            columns: "2*,3*"
            items: root.vm.LocationMethodCollection
            key: "LookupKey"
            name: "LocationMethod"
            source: root.vm
            text: qsTr("Location Method")
        }
        SettingChoice {
            columns: "2*,3*"
            items: root.vm.SaveMethodCollection
            key: "LookupKey"
            name: "SaveMethod"
            source: root.vm
            text: qsTr("Method of Saving")
        }
        SettingSwitch { name: "ShowSitePrefixInLocation"; text: qsTr("Show Site Prefix In Location") }
        SettingSwitch { name: "UseAutoFocus"; text: qsTr("Use Auto-focus") }
        SettingSwitch { name: "LocationsUseCoolstoreDropdown"; text: qsTr("Use Coolstore Dropdown") }
    }
    SettingsCard {
        title: qsTr("Location transaction history")

        SettingNumber {
            hint: qsTr("Specifies how many location transactions to show in Location History Popups")
            isSigned: true
            name: "MaxLocationHistory"
            text: qsTr("Show max Location transactions")
            onFinished: root.vm.OnMaxLocationHistory_Finished()
        }
    }
    SettingsCard {
        title: qsTr("Room Map")

        SettingChoice {
            automationId: "ddlLostRooms"
            displayMember: "CodeDesc"
            hint: qsTr("The selected Room must exist in each Coolstore and must have at least one Row")
            items: root.vm.LostRooms
            key: "RoomID"
            name: "LostPalletRoomId"
            source: root.vm
            text: qsTr("Locate Lost Pallets to this Room")
        }
        SettingChoice {
            automationId: "ddlDamagedRooms"
            displayMember: "CodeDesc"
            items: root.vm.DamagedRooms
            key: "RoomCode"
            name: "DamagedPalletRoom"
            source: root.vm
            text: qsTr("Locate Damaged Pallets to this Room")
        }
        SettingSwitch {
            hint: qsTr("    When tapping a location in Roow Side View, the pallet located there is set as current "
                + "( as '' on forks '' ) in the RoomMap")
            name: "RoomMapSetPalletWithSingleTap"
            text: qsTr("Set Pallet  with single tap in Row Side View")
        }
        SettingSwitch {
            automationId: "svRoomMapStopLocatingIfMoreThanMAXPalletsInLocation"
            name: "RoomMapStopLocatingIfMoreThanMAXPalletsInLocation"
            text: qsTr("Show a warning to stop users locating too many pallets in a location")
        }
        SettingNumber {
            isSigned: true
            name: "RoomMapMAXPalletsAllowedInLocation"
            text: qsTr("Maximum pallets allowed to be located in a given location")
        }
        SettingSwitch {
            automationId: "swRoomMapKeyboardType"
            name: "RoomMapKeyboardDefaultNumeric"
            text: qsTr("Default/Numeric")
        }
    }
    SettingsCard {
        title: qsTr("Application settings")

        SettingValue { name: "APISettingsVersion"; text: qsTr("Ver #") }
        SettingValue { name: "LocationRoomPrefix"; text: qsTr("Room Prefix") }
        SettingValue { name: "LocationRowPrefix"; text: qsTr("Row Prefix") }
        SettingValue { name: "LocationColumnPrefix"; text: qsTr("Column Prefix") }
        SettingValue { name: "LocationLevelPrefix"; text: qsTr("Level Prefix") }
        SettingValue { name: "LocationRackingPrefix"; text: qsTr("Racking Loc Prefix") }
        SettingValue { name: "PickGangPrefix"; text: qsTr("Pick Gang Prefix") }
        SettingValue { name: "DocketNumberPrefix"; text: qsTr("Docket Number Prefix") }
        SettingValue { name: "TruckingCompanyPrefix"; text: qsTr("Trucking Company Prefix") }
    }
    SettingsCard {
        title: qsTr("Others")

        SettingSwitch { name: "ClearDataOnPalletScan"; text: qsTr("Clear data on Pallet Scan") }
        SettingSwitch { name: "UseNumericKeyboardLocationRow"; text: qsTr("Use Numeric keyboard for Row entry") }
        SettingSwitch { name: "BTypeRacking6CharactersColumnRequired"; text: qsTr("B Type Racking - Column Required") }
        SettingSwitch { name: "RoomMapKeyboardDefaultNumeric"; text: qsTr("Room Map - Keyboard Default/Numeric") }
        SettingSwitch { name: "OverrideStickySiteForLocation"; text: qsTr("Locations - Allow Site Selection") }
    }
}
