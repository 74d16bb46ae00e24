import QtQuick
import Quorvel.Rework

/// The chooser, the scanned packs and the errors of a PackSelection. Takes no room where it is written.
Item {
    id: popups

    required property PackSelection selection

    PackSelectionPopup { vm: popups.selection }
    ScannedPackPopup { vm: popups.selection }
    ErrorPopup { vm: popups.selection }
}
