pragma ComponentBehavior: Bound
import QtQuick

/// How much is done, from 0 to 100, in as many parts as there are packs.
Rectangle {
    id: bar

    property var progress: undefined
    property var segments: undefined
    property color progressColor: Theme.accent
    readonly property int count: Math.max(1, segments ?? 1)
    readonly property real share: Math.min(100, Math.max(0, progress ?? 0)) / 100

    color: Theme.dark ? "#5a646c" : "#d2d5dc"
    implicitHeight: 14
    implicitWidth: 120

    Rectangle {
        color: bar.progressColor
        height: parent.height
        width: parent.width * bar.share
    }
    Repeater {
        // Thinner gaps than a pixel would only blur the bar.
        model: bar.width > bar.count * 4 ? bar.count - 1 : 0

        Rectangle {
            required property int index
            color: Theme.page
            height: bar.height
            width: 2
            x: Math.round(bar.width * (index + 1) / bar.count) - 1
        }
    }
}
