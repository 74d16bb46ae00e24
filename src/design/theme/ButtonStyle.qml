import QtQuick

/// How a button looks while it can be pressed, and while it can't.
QtObject {
    required property color fill
    required property color text
    required property color border
    property color disabledFill: fill
    property color disabledText: text
    property color disabledBorder: border
    property color pressedFill: Qt.darker(fill, 1.1)
    property int borderWidth: 1
    property int radius: 3
    property int fontSize: 16
    property bool bold: false
    /// 0 for as high as a glove needs.
    property int height: 0
}
