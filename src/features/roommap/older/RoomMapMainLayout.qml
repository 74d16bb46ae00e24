pragma ComponentBehavior: Bound
import Quorvel.Design
import Quorvel.Features.Roommap
import Quorvel.Locations

OlderRoomMapScreen {
    id: root

    areListsEditable: true
    drawing: RoomTopView { isEarlier: true; vm: root.vm }
    buttons: [
        AppButton {
            automationId: "btnLostPallets"
            iconSource: "lostpallet"
            text: "Lost Pallets"
            onClicked: root.vm.OnLostPallets()
        },
        QueueBoxes { isCurrentBackEndOnly: root.vm.CountsCurrentBackEndOnly },
        AppButton {
            automationId: "btnRefresh"
            iconSource: "refreshW"
            text: "Refresh"
            onClicked: root.vm.OnRoomMapRefresh()
        }
    ]

    OnDemand {
        when: root.vm.LostPallets.IsOpen

        LostPalletPopup { vm: root.vm.LostPallets }
    }
}
