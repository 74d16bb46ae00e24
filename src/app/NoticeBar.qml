import QtQuick
import Quorvel.App
import Quorvel.Core
import Quorvel.Design

/// A notice near the foot of the window, or as near to it as it can stand without hiding a control. The page stays
/// usable. While a popup, dialog or alert is open it keeps clear of that one's controls, and has nothing to tap.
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

    // Before every frame: pages turn and scroll while it stands.
    Connections {
        function onAfterAnimating(): void {
            bar.y = NoticePlace.clearOfControls(bar, Covers.top ?? bar.parent, bar.parent.height - bar.height - 76);
        }

        target: bar.visible ? bar.Window.window : null
    }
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
                gesturePolicy: TapHandler.ReleaseWithinBounds // keeps the tap from what lies beneath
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
                gesturePolicy: TapHandler.ReleaseWithinBounds // keeps the tap from what lies beneath
                margin: 10
                onTapped: bar.notice.dismiss()
            }
        }
    }
}
