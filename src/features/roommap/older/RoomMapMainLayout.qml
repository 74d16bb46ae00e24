import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap
import Quorvel.Locations

OlderRoomMapScreen {
    id: root

    drawing: RoomTopView { isEarlier: true; vm: root.vm }
    buttons: [
        AppButton { automationId: "btnLostPallets"; text: "Lost Pallets"; onClicked: root.vm.OnLostPallets() },
        QueueBoxes {},
        AppButton {
            automationId: "btnRefresh"
            iconSource: "refreshW"
            text: "Refresh"
            onClicked: root.vm.OnRoomMapRefresh()
        }
    ]

    LostPalletPopup { vm: root.vm.LostPallets }
}
