pragma ComponentBehavior: Bound
import Quorvel.Design
import Quorvel.Features.Roommap

OlderRoomMapScreen {
    id: root

    drawing: RowSideView { vm: root.vm }
    buttons: AppButton {
        automationId: "imgRefreshRoomMap"
        iconSource: "refresh"
        onClicked: root.vm.OnRoomMapRefresh()
    }

    OnDemand {
        when: root.vm.PalletPopup.IsOpen

        PalletInfoPopup { vm: root.vm.PalletPopup }
    }
}
