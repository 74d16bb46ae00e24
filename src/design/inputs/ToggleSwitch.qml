import QtQuick

/// On or off, as a switch. `checkedChanged` comes for every change, the view model's included.
ToggleInput {
    id: root

    mark: Rectangle {
        anchors.verticalCenter: parent?.verticalCenter
        implicitWidth: 52
        implicitHeight: 28
        radius: 14
        color: root.isOn ? Theme.accent : Theme.page
        border.color: root.isOn ? Theme.accent : Theme.inputBorder
        border.width: root.activeFocus ? 2 : 1

        Rectangle {
            x: root.isOn ? parent.width - width - 4 : 4
            anchors.verticalCenter: parent.verticalCenter
            width: 20
            height: 20
            radius: 10
            color: root.isOn ? "white" : Theme.inputBorder
        }
    }
}
