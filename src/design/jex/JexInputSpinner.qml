import QtQuick
import Quorvel.Design

/// A labelled whole number between a button that takes one away and one that adds one, however long it is held.
JexNumericInputBase {
    id: root

    function step(by: int) {
        const number = (value ?? 0) + by;
        if (Math.abs(number) <= 2147483647)
            change(number);
        leave();
    }

    automationPrefix: "num_"
    entry.automationId: "txt_input"
    entry.horizontalAlignment: Text.AlignHCenter
    entry.sidePadding: 48

    StepButton {
        autoRepeat: false
        objectName: "btn_decrease"
        text: "\u2212"
        onClicked: root.step(-1)
    }
    StepButton {
        autoRepeat: false
        objectName: "btn_increase"
        anchors.right: parent.right
        text: "+"
        onClicked: root.step(1)
    }
}
