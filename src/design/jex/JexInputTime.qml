import QtQuick
import Quorvel.Design

/// A labelled time of day.
JexInputBase {
    id: root

    /// A moment, of which only the time counts; absent for none.
    property alias selectedTime: root.value
    readonly property string text: Dates.show(selectedTime, "t")

    /// The operator has picked a time, be it the same one.
    signal timeChanged(newTime: var)

    function open() {
        if (isReadOnly)
            return;
        bringToTop();
        picker.openAt(selectedTime);
    }

    activeFocusOnTab: !isReadOnly || activeFocus
    automationPrefix: "time_"
    displayValue: Dates.show(selectedTime, "HH:mm:ss")
    isOpen: picker.visible
    Keys.onSpacePressed: open()

    FieldFace {
        labelId: "time_input_label"
        iconId: "img_time"
        text: root.text
        iconSource: "time"
        onTapped: {
            root.forceActiveFocus();
            root.open();
        }
    }
    TimePicker {
        id: picker
        objectName: "time_picker"
        onTimePicked: (hour, minute) => {
            const time = Dates.join(Dates.isNone(root.value) ? Dates.now() : root.value, hour, minute);
            root.enter(time);
            root.timeChanged(time);
            root.report(undefined, time);
        }
    }
}
