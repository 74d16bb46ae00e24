import QtQuick
import Quorvel.Design

/// Shows an operator who steers by keys that its parent is the one that they act on.
Rectangle {
    property bool isFocused: parent.activeFocus

    anchors.fill: parent
    border.color: Theme.ink
    border.width: 2
    color: "transparent"
    objectName: "focus_ring"
    radius: Theme.radius
    visible: Steering.byKeys && isFocused
}
