import QtQuick
import Quorvel.Locations
import Quorvel.Pallets

/// Opens when its history has something to show.
ShowPalletLocationPopup {
    id: popup

    required property LocationHistory history

    open: history.IsOpen
    popupHeight: Window.height - 100
    popupWidth: Math.max(Window.width - 100, 440)
    vm: history
    onEdited: history.IsOpen = open
}
