import QtQuick
import Quorvel.Design

/// A time of day, chosen on wheels. The value is a moment, of which only the time is shown and changed.
InputItem {
    id: root

    property alias time: root.value
    /// The long form of the device's language.
    property string format: "T"

    function open() {
        picker.openAt(Dates.isNone(time) ? Dates.now() : time);
    }

    Keys.onSpacePressed: open()
    activeFocusOnTab: true
    implicitHeight: 48
    implicitWidth: 328

    InputFrame {
        active: root.activeFocus || picker.visible
        anchors.fill: parent
    }
    CaptionLabel {
        anchors.fill: parent
        fontSize: 16
        lines: 1
        sidePadding: 16
        text: Dates.show(root.time, root.format)
        textColor: Theme.inputInk
    }
    JexIcon {
        anchors.right: parent.right
        anchors.rightMargin: 12
        anchors.verticalCenter: parent.verticalCenter
        iconSource: "icon_time_16px_grey"
        size: 20
    }
    MouseArea {
        anchors.fill: parent

        onClicked: {
            root.forceActiveFocus();
            root.open();
        }
    }
    TimePicker {
        id: picker

        objectName: "wheels"

        onTimePicked: (hour, minute) =>
            root.enter(Dates.join(Dates.isNone(root.time) ? Dates.now() : root.time, hour, minute))
    }
}
