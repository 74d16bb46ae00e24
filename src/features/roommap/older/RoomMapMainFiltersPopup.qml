import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap

/// Material group and coolstore in a popup. What is chosen counts at once.
PopupFrame {
    id: popup

    required property RoomMapDiaNewViewModel vm

    hasCloseButton: true
    popupWidth: 520
    staysOpen: true
    title: "Filter"

    RoomMapMainFilter { isEarlier: true; vm: popup.vm }
}
