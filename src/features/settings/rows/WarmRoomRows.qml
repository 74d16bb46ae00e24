import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

/// Whether a pallet that is reworked is located in a warm room, and in which.
StackBox {
    id: rows

    required property SettingsViewModel vm
    property alias roomText: room.text

    spacing: 0

    SettingSwitch { name: "AutoLocatePalletToWarmArea"; text: "Auto Locate Pallet to Warm Area" }
    SettingChoice {
        id: room

        automationId: "cmbAutoLocateToWarmRoom"
        displayMember: "CodeDesc"
        items: rows.vm.LostRooms
        key: "RoomID"
        name: "StickyWarmAreaRoomID"
    }
}
