import QtQuick

/// One of several options that exclude each other: those with the same parent. Becoming checked unchecks the other one,
/// which writes that to its own view model and tells of it.
ToggleInput {
    id: root

    readonly property bool isOption: true

    function tapped() {
        if (!isOn)
            enter(true);
    }

    onValueChanged: {
        if (!checked || !parent)
            return;
        for (let i = 0; i < parent.children.length; ++i) {
            const other = parent.children[i];
            if (other !== root && other.isOption && other.checked)
                other.enter(false);
        }
    }

    mark: Rectangle {
        anchors.verticalCenter: parent?.verticalCenter
        implicitWidth: 24
        implicitHeight: 24
        radius: 12
        color: Theme.inputFill
        border.color: root.isOn ? Theme.accent : Theme.inputBorder
        border.width: root.isOn || root.activeFocus ? 2 : 1

        Rectangle {
            anchors.centerIn: parent
            visible: root.isOn
            width: 12
            height: 12
            radius: 6
            color: Theme.accent
        }
    }
}
