pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.App
import Quorvel.Core
import Quorvel.Design

/// The notices, as near to the foot of the window as they can stand without hiding a control, the newest lowest. The
/// page stays usable. While a popup, dialog or alert is open they keep clear of that one's controls, and have nothing
/// to tap.
Rectangle {
    id: bar

    readonly property bool makesWay: Covers.top !== null
    property int taps: 0

    anchors.horizontalCenter: parent.horizontalCenter
    border.color: Theme.dark ? Theme.mutedInk : color
    color: "#313033"
    height: content.height + 24
    objectName: "notice"
    radius: 6
    visible: Dialogs.notice !== null
    width: content.width + 24

    // What lies beneath takes no second tap.
    SecondTapGuard { parent: bar.parent; shows: bar.taps }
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

        Column {
            anchors.verticalCenter: parent.verticalCenter
            objectName: "notices"
            spacing: 8

            Repeater {
                model: Dialogs.notices

                Row {
                    id: row

                    required property Notice modelData

                    spacing: 12

                    PlainText {
                        readonly property real rest: (action.visible ? action.width + 12 : 0) + (cross.visible ? 36 : 0)

                        anchors.verticalCenter: parent.verticalCenter
                        color: "#f4eff4"
                        font.pixelSize: 14
                        text: row.modelData.message
                        width: Math.min(implicitWidth, bar.parent.width * 0.9 - 48 - rest)
                        wrapMode: Theme.wrapMode
                    }
                    Item { // a text would hand the mouse's press on to the page
                        id: action

                        anchors.verticalCenter: parent.verticalCenter
                        height: word.height
                        visible: word.text !== "" && !bar.makesWay
                        width: Math.max(64, word.width)

                        PlainText {
                            id: word

                            anchors.horizontalCenter: parent.horizontalCenter
                            color: "#d0bcff"
                            font.pixelSize: 14
                            text: row.modelData.actionText
                        }
                        TapHandler {
                            gesturePolicy: TapHandler.ReleaseWithinBounds // keeps the tap from what lies beneath
                            margin: 12
                            onTapped: {
                                ++bar.taps;
                                row.modelData.act();
                            }
                        }
                    }
                }
            }
        }
        JexIcon {
            id: cross

            anchors.verticalCenter: parent.verticalCenter
            color: "white"
            iconSource: "icon_cross_24px_dark_grey"
            size: 24
            visible: !!Dialogs.notice?.isDismissable && !bar.makesWay

            TapHandler {
                gesturePolicy: TapHandler.ReleaseWithinBounds // keeps the tap from what lies beneath
                margin: 10
                onTapped: {
                    ++bar.taps;
                    Dialogs.dismissNotices();
                }
            }
        }
    }
}
