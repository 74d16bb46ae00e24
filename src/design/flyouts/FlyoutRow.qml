import QtQuick
import Quorvel.Design

/// One item of a flyout's list; the chosen one carries a tick.
Rectangle {
    id: root

    property var text
    /// Stands over the text, for items with a code.
    property var code
    property bool isSelected: false
    /// Items of which several can be chosen have a box to tick.
    property bool hasBox: false

    signal tapped

    objectName: "flyout_item"
    implicitHeight: Math.max(44, texts.height + 12)
    color: finger.pressed ? Theme.inputFill : "transparent"

    Column {
        id: texts
        anchors.left: parent.left
        anchors.right: mark.left
        anchors.margins: 8
        anchors.verticalCenter: parent.verticalCenter

        JexLabel {
            width: parent.width
            visible: !!root.code
            text: root.code
            textColor: root.isSelected && !Theme.dark ? Theme.accent : undefined
            bold: root.isSelected
        }
        JexLabel {
            width: parent.width
            text: root.text
            fontSize: root.code ? Theme.bodySize : 16
            textColor: root.isSelected && !Theme.dark && !root.code ? Theme.accent : undefined
            bold: root.isSelected && !root.code
        }
    }
    Rectangle {
        id: mark
        anchors.right: parent.right
        anchors.rightMargin: 8
        anchors.verticalCenter: parent.verticalCenter
        width: 24
        height: 24
        radius: 4
        color: !root.hasBox ? "transparent" : root.isSelected ? Theme.accent : Theme.inputFill
        border.width: root.hasBox ? 1 : 0
        border.color: root.isSelected ? Theme.accent : Theme.inputBorder

        JexIcon {
            anchors.centerIn: parent
            visible: root.isSelected
            size: 18
            iconSource: "check"
            color: root.hasBox ? "white" : Theme.accent
        }
    }
    TapHandler {
        id: finger
        onTapped: root.tapped()
    }
}
