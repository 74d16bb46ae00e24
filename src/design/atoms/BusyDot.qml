pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Turns while something is being done, and takes no room otherwise. It stands still under what waits for the operator.
Item {
    id: dot

    property var running: undefined
    property int size: 30
    property color color: Theme.accent
    property bool isCovered: visible && Covers.hide(dot)

    implicitHeight: size
    implicitWidth: size
    visible: !!running

    OnDemand {
        id: wheel

        anchors.centerIn: parent
        when: dot.running

        JexIcon {
            color: dot.color
            iconSource: "busy"
            size: dot.size
        }
    }
    // In steps: an animation would have the software renderer draw as many frames as it can.
    Timer {
        interval: 50
        repeat: true
        running: dot.visible && !dot.isCovered
        onTriggered: wheel.rotation = (wheel.rotation + 20) % 360
    }
}
