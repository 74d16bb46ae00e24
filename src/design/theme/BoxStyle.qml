import QtQuick

/// How a frame looks. Several numbers run clockwise: corners from the top left, sides from the left.
QtObject {
    property var radius: 0
    property var borderWidth: 0
    property color borderColor: "transparent"
    property bool shadow: false
    property var padding: 0
    /// For the layout that the frame stands in.
    property var margins: 0
    /// 0 lets the content decide.
    property int width: 0
    property int height: 0
}
