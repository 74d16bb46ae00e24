import QtQuick
import Quorvel.Design

/// A small title bar for the room map.
StackBox {
    id: bar

    signal backTapped

    orientation: Qt.Horizontal
    spacing: 20

    IconButton { automationId: "backButton"; iconSource: "Back_button.png"; onClicked: bar.backTapped() }
    CaptionLabel { fontSize: Theme.bodySize; text: "Room Map" }
}
