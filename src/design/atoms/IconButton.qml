import QtQuick
import Quorvel.Design

/// A picture that can be tapped. The finger may miss it by as much as makes the target 44 units large.
JexIcon {
    id: button

    property var command: undefined
    property var commandParameter: undefined
    readonly property bool down: area.pressed && area.containsMouse

    signal clicked

    function click() {
        if (!enabled)
            return;
        Entries.press(button, "", () => {
            clicked();
            const job = command;
            if (job)
                job(commandParameter);
        });
    }

    Accessible.onPressAction: click()
    Accessible.role: Accessible.Button
    derivedPrefix: "btn_ico_"
    opacity: !enabled ? 0.35 : down ? 0.6 : 1

    MouseArea {
        id: area

        anchors.fill: parent
        anchors.margins: Math.min(0, (Math.min(button.width, button.height) - Theme.touchHeight) / 2)
        onClicked: button.click()
    }
}
