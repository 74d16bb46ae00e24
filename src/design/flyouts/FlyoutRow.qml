import QtQuick
import Quorvel.Design

/// One thing to choose in a flyout. The chosen one carries a tick; with `hasBox` any number of them can.
Rectangle {
    id: row

    property var text
    /// Stands over the text, for items with a code.
    property var code
    property var iconSource
    property bool bold: false
    property bool isSelected: false
    property bool hasBox: false
    readonly property bool isMarked: isSelected && !hasBox

    signal tapped

    function takeReturn(event: KeyEvent): void {
        event.accepted = Steering.byKeys;
        if (event.accepted)
            tapped();
    }

    Accessible.name: text ?? ""
    Accessible.onPressAction: tapped()
    Accessible.role: hasBox ? Accessible.CheckBox : Accessible.ListItem
    Keys.onEnterPressed: event => takeReturn(event)
    Keys.onReturnPressed: event => takeReturn(event)
    Keys.onSpacePressed: tapped()
    color: finger.pressed ? "#30818e97" : "transparent"
    implicitHeight: Math.max(50, words.implicitHeight + 16)
    objectName: "flyout_item"

    Column {
        id: words

        anchors.left: parent.left
        anchors.leftMargin: 8
        anchors.right: picture.left
        anchors.verticalCenter: parent.verticalCenter

        CaptionLabel {
            bold: row.isMarked
            fontSize: 16
            text: row.code
            textColor: row.isMarked ? Theme.accent : undefined
            visible: !!row.code
            width: parent.width
        }
        CaptionLabel {
            automationId: row.hasBox ? "lbl_description" : "lbl_item_description"
            bold: row.bold || row.isMarked && !row.code
            fontSize: row.code ? Theme.bodySize : 16
            text: row.text
            textColor: row.isMarked && !row.code ? Theme.accent : undefined
            width: parent.width
        }
    }
    Item {
        id: picture

        anchors.right: parent.right
        anchors.rightMargin: 12
        anchors.verticalCenter: parent.verticalCenter
        height: 24
        width: 24

        Rectangle {
            anchors.fill: parent
            border.color: row.isSelected ? Theme.accent : Theme.inputBorder
            color: row.isSelected ? Theme.accent : "transparent"
            objectName: "chk_select"
            radius: 4
            visible: row.hasBox
        }
        JexIcon {
            anchors.centerIn: parent
            automationId: row.isMarked ? "ico_selected" : ""
            color: row.hasBox ? "white" : row.isSelected ? Theme.accent : row.palette.windowText
            iconSource: row.isSelected ? "check" : row.iconSource
            size: 20
        }
    }
    FocusRing {}
    SecondTapGuard { shows: row.isSelected }
    MouseArea {
        id: finger

        anchors.fill: parent
        onClicked: row.tapped()
    }
}
