import QtQuick
import Quorvel.Design

/// A line between rows of a card that belong to different things.
Item {
    implicitHeight: 9

    Rectangle {
        anchors.centerIn: parent
        color: Theme.line
        height: 1
        width: parent.width - 6
    }
}
