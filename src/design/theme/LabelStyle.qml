import QtQuick

/// How a text looks and where it stands in its place.
QtObject {
    /// None takes the ink of the ground that the text stands on.
    property var color: undefined
    property var background: undefined
    property int fontSize: 15
    property bool bold: false
    property int horizontalAlignment: Text.AlignLeft
    property int verticalAlignment: Text.AlignVCenter
    property int sidePadding: 0
}
