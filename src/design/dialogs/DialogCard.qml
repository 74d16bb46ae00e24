import QtQuick
import Quorvel.Design

/// A card in the middle of the darkened window: a title, a body and buttons below it. It takes all input.
Rectangle {
    id: backdrop

    property string title: ""
    property bool closeButtonVisible: false
    property int maximumWidth: 472
    default property alias content: body.data
    property alias buttons: buttonRow.data
    /// The room that the body has.
    readonly property real bodyWidth: card.width - 48

    signal dismissed

    anchors.fill: parent
    color: "#80000000"

    MouseArea {
        anchors.fill: parent
        hoverEnabled: true
        preventStealing: true
        onWheel: wheel => wheel.accepted = true
    }
    Rectangle {
        id: card

        anchors.centerIn: parent
        color: Theme.dark ? "#343434" : "white"
        height: Math.min(parent.height - 48, header.height + scroller.contentHeight + buttonRow.height + 48 + 30)
        objectName: Theme.automationId("dialog_", backdrop.title)
        radius: 10
        width: Math.min(parent.width - 48, backdrop.maximumWidth)

        Item {
            id: header

            anchors.left: parent.left
            anchors.margins: 24
            anchors.right: parent.right
            anchors.top: parent.top
            height: Math.max(heading.implicitHeight, cross.visible ? cross.height : 0)

            JexHeading {
                id: heading

                anchors.left: parent.left
                anchors.right: cross.visible ? cross.left : parent.right
                fontSize: 20
                text: backdrop.title
            }
            IconButton {
                id: cross

                anchors.right: parent.right
                anchors.rightMargin: -10
                iconSource: "icon_cross_24px_dark_grey"
                visible: backdrop.closeButtonVisible
                y: -10
                onClicked: backdrop.dismissed()
            }
        }
        Flickable {
            id: scroller

            anchors.bottom: buttonRow.top
            anchors.bottomMargin: 18
            anchors.left: parent.left
            anchors.margins: 24
            anchors.right: parent.right
            anchors.top: header.bottom
            anchors.topMargin: 12
            boundsBehavior: Flickable.StopAtBounds
            clip: true
            contentHeight: body.height

            Column {
                id: body

                spacing: Theme.spacing
                width: parent.width
            }
        }
        Row {
            id: buttonRow

            anchors.bottom: parent.bottom
            anchors.bottomMargin: 24
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 12
        }
    }
}
