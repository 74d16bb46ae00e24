import QtQuick
import Quorvel.Pallets
import Quorvel.Rework

/// The chooser and the list of a PackEntry. Takes no room where it is written.
Item {
    id: popups

    required property PackEntry entry

    ShowToChooseSequencePacksPopup {
        open: popups.entry.IsChooserOpen
        popupHeight: 450
        popupWidth: 600
        vm: popups.entry
        onEdited: popups.entry.IsChooserOpen = open
    }
    ShowToViewSequencePacksPopup {
        open: popups.entry.IsListOpen
        popupHeight: 450
        popupWidth: 600
        vm: popups.entry
        onEdited: popups.entry.IsListOpen = open
    }
}
