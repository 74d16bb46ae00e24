import Quorvel.Design
import Quorvel.Features.Settings

SettingsView {
    id: root

    SettingsCard {
        title: "Device level settings"

        SettingChoice {
            columns: "2*,3*"
            items: root.vm.LocationMethodCollection
            key: "LookupKey"
            name: "LocationMethod"
            source: root.vm
            text: "Location Method"
        }
        SettingChoice {
            columns: "2*,3*"
            items: root.vm.SaveMethodCollection
            key: "LookupKey"
            name: "SaveMethod"
            source: root.vm
            text: "Method of Saving"
        }
        SettingSwitch { name: "ShowSitePrefixInLocation"; text: "Show Site Prefix In Location" }
        SettingSwitch { name: "UseAutoFocus"; text: "Use Auto-focus" }
        SettingSwitch { name: "LocationsUseCoolstoreDropdown"; text: "Use Coolstore Dropdown" }
    }
    SettingsCard {
        title: "Location transaction history"

        SettingNumber {
            hint: "Specifies how many location transactions to show in Location History Popups"
            isSigned: true
            name: "MaxLocationHistory"
            text: "Show max Location transactions"
            onFinished: root.vm.OnMaxLocationHistory_Finished()
        }
    }
    SettingsCard {
        title: "Room Map"

        SettingChoice {
            automationId: "ddlLostRooms"
            displayMember: "CodeDesc"
            hint: "The selected Room must exist in each Coolstore and must have at least one Row"
            items: root.vm.LostRooms
            key: "RoomID"
            name: "LostPalletRoomId"
            source: root.vm
            text: "Locate Lost Pallets to this Room"
        }
        SettingChoice {
            automationId: "ddlDamagedRooms"
            displayMember: "CodeDesc"
            items: root.vm.DamagedRooms
            key: "RoomCode"
            name: "DamagedPalletRoom"
            source: root.vm
            text: "Locate Damaged Pallets to this Room"
        }
        SettingSwitch {
            hint: "    When tapping a location in Roow Side View, the pallet located there is set as current "
                + "( as '' on forks '' ) in the RoomMap"
            name: "RoomMapSetPalletWithSingleTap"
            text: "Set Pallet  with single tap in Row Side View"
        }
        SettingSwitch {
            automationId: "svRoomMapStopLocatingIfMoreThanMAXPalletsInLocation"
            name: "RoomMapStopLocatingIfMoreThanMAXPalletsInLocation"
            text: "Show a warning to stop users locating too many pallets in a location"
        }
        SettingNumber {
            isSigned: true
            name: "RoomMapMAXPalletsAllowedInLocation"
            text: "Maximum pallets allowed to be located in a given location"
        }
        SettingSwitch {
            automationId: "swRoomMapKeyboardType"
            name: "RoomMapKeyboardDefaultNumeric"
            text: "Default/Numeric"
        }
    }
    SettingsCard {
        title: "Application settings"

        SettingValue { name: "APISettingsVersion"; text: "Ver #" }
        SettingValue { name: "LocationRoomPrefix"; text: "Room Prefix" }
        SettingValue { name: "LocationRowPrefix"; text: "Row Prefix" }
        SettingValue { name: "LocationColumnPrefix"; text: "Column Prefix" }
        SettingValue { name: "LocationLevelPrefix"; text: "Level Prefix" }
        SettingValue { name: "LocationRackingPrefix"; text: "Racking Loc Prefix" }
        SettingValue { name: "PickGangPrefix"; text: "Pick Gang Prefix" }
        SettingValue { name: "DocketNumberPrefix"; text: "Docket Number Prefix" }
        SettingValue { name: "TruckingCompanyPrefix"; text: "Trucking Company Prefix" }
    }
    SettingsCard {
        title: "Others"

        SettingSwitch { name: "ClearDataOnPalletScan"; text: "Clear data on Pallet Scan" }
        SettingSwitch { name: "UseNumericKeyboardLocationRow"; text: "Use Numeric keyboard for Row entry" }
        SettingSwitch { name: "BTypeRacking6CharactersColumnRequired"; text: "B Type Racking - Column Required" }
        SettingSwitch { name: "RoomMapKeyboardDefaultNumeric"; text: "Room Map - Keyboard Default/Numeric" }
        SettingSwitch { name: "OverrideStickySiteForLocation"; text: "Locations - Allow Site Selection" }
    }
}
