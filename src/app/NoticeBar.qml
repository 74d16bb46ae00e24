import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A notice near the foot of the window, above the buttons that stand there. The page beside it stays usable. While
/// a popup, dialog or alert is open it moves out of the way, to the head of the window, and has nothing to tap.
Rectangle {
    id: bar

    readonly property Notice notice: Dialogs.notice
    readonly property bool makesWay: Covers.top !== null

    anchors.horizontalCenter: parent.horizontalCenter
    border.color: Theme.dark ? Theme.mutedInk : color
    color: "#313033"
    height: content.height + 24
    objectName: "notice"
    radius: 6
    visible: notice !== null
    width: content.width + 24
    y: makesWay ? 4 : parent.height - height - 76

    Row {
        id: content

        anchors.centerIn: parent
        spacing: 12

        Text {
            id: message

            readonly property real room: bar.parent.width * 0.9 - 48 - (action.visible ? 76 : 0) - (cross.visible ? 36 : 0)

            anchors.verticalCenter: parent.verticalCenter
            color: "#f4eff4"
            font.family: Theme.family
            font.pixelSize: 14
            text: bar.notice?.message ?? ""
            width: Math.min(implicitWidth, room)
            wrapMode: Text.Wrap
        }
        Text {
            id: action

            anchors.verticalCenter: parent.verticalCenter
            color: "#d0bcff"
            font.family: Theme.family
            font.pixelSize: 14
            horizontalAlignment: Text.AlignHCenter
            text: bar.notice?.actionText ?? ""
            visible: text !== "" && !bar.makesWay
            width: Math.max(64, implicitWidth)

            TapHandler {
                margin: 12
                onTapped: bar.notice.act()
            }
        }
        JexIcon {
            id: cross

            anchors.verticalCenter: parent.verticalCenter
            color: "white"
            iconSource: "icon_cross_24px_dark_grey"
            size: 24
            visible: !!bar.notice?.isDismissable && !bar.makesWay

            TapHandler {
                margin: 10
                onTapped: bar.notice.dismiss()
            }
        }
    }
}
