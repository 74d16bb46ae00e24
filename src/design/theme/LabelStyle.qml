import QtQuick

/// How a text looks. What a style leaves open comes from the surface the text stands on.
QtObject {
    property var color: undefined
    property var background: undefined
    property int fontSize: 15
    property bool bold: false
    property int horizontalAlignment: Text.AlignLeft
    property int verticalAlignment: Text.AlignVCenter
    property int sidePadding: 0
    property int margin: 0
}
