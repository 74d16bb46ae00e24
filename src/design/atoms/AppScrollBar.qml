import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// Stands as long as there is more than can be seen, not only while it moves: nobody scrolls to find out.
T.ScrollBar {
    id: bar

    implicitHeight: 10
    implicitWidth: 10
    minimumSize: Math.min(1, 24 / (horizontal ? width : height))
    padding: 2
    // What sticks out by a rounding error is not more.
    visible: size > 0 && (1 - size) * (horizontal ? width : height) > 1

    contentItem: Rectangle {
        color: bar.pressed ? Theme.mutedInk : Theme.jex_colour_gray_warbler
        opacity: 0.75
        radius: 3
    }
}
