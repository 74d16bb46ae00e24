import QtQuick

/// How a frame looks: corners run from the top left clockwise, sides from the left clockwise.
QtObject {
    property var radii: [0, 0, 0, 0]
    property var borders: [0, 0, 0, 0]
    property color borderColor: "transparent"
    property var fill: undefined
    property bool shadow: false
    property var padding: [0, 0, 0, 0]
    property var margins: [0, 0, 0, 0]
    property int width: 0
    property int height: 0
}
