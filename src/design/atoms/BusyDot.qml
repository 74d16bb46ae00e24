import QtQuick

/// Turns while something is being done, and takes no room otherwise.
Item {
    id: dot

    property var running: undefined
    property int size: 30
    property color color: Theme.accent

    implicitHeight: size
    implicitWidth: size
    visible: !!running

    JexIcon {
        anchors.centerIn: parent
        color: dot.color
        iconSource: "busy"
        size: dot.size

        RotationAnimator on rotation {
            duration: 900
            from: 0
            loops: Animation.Infinite
            running: dot.visible
            to: 360
        }
    }
}
