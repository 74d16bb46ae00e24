import QtQuick
import Quorvel.Core
import Quorvel.Design

/// Covers the page while the client works, and says with what. Who has waited for long can end it.
Rectangle {
    color: "#80000000"
    visible: Dialogs.busyText !== ""

    MouseArea {
        anchors.fill: parent
    }
    Rectangle {
        anchors.centerIn: parent
        color: Theme.dark ? "#343434" : "white"
        height: content.height + 40
        radius: 10
        width: Math.min(parent.width - 48, 360)

        Column {
            id: content

            anchors.centerIn: parent
            spacing: 16
            width: parent.width - 40

            BusyDot {
                anchors.horizontalCenter: parent.horizontalCenter
                height: 48
                isCovered: Dialogs.current !== null
                running: Dialogs.busyText !== ""
                width: 48
            }
            CaptionLabel {
                fontSize: 16
                horizontalAlignment: Text.AlignHCenter
                text: Dialogs.busyText
                width: parent.width
            }
            Loader {
                active: Waits.canStop
                visible: active
                width: parent.width

                sourceComponent: JexButton {
                    buttonType: ControlType.JexButtonType.Secondary
                    objectName: "stopWaiting"
                    text: AppResources.Stop_waiting
                    onClicked: Waits.stop()
                }
            }
        }
    }
}
