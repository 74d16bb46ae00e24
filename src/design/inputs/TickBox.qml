import QtQuick

/// On or off, as a box with a tick. `checkedChanged` comes for every change, the view model's included.
ToggleInput {
    id: root

    mark: Rectangle {
        x: root.text ? 0 : 8 // in the middle of what a finger hits
        anchors.verticalCenter: parent?.verticalCenter
        implicitWidth: 24
        implicitHeight: 24
        radius: 4
        color: root.isOn ? Theme.accent : Theme.inputFill
        border.color: root.isOn ? Theme.accent : Theme.inputBorder
        border.width: root.activeFocus ? 2 : 1

        JexIcon {
            anchors.centerIn: parent
            visible: root.isOn
            size: 18
            iconSource: "check"
            color: "white"
        }
    }
}
