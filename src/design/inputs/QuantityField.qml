import QtQuick
import Quorvel.Design

/// A whole number between a button that takes one away and one that adds one.
NumberField {
    id: root

    property int from: 0
    property int to: 2147483647

    function step(by: int) {
        enter(Math.max(from, Math.min(to, (number ?? 0) + by)));
    }

    implicitWidth: 180
    horizontalAlignment: Text.AlignHCenter
    read: text => {
        const number = Numbers.read(text);
        return number >= from && number <= to ? number : undefined;
    }
    sidePadding: 48
    wanted: to < 2147483647 ? `a whole number from ${from} to ${to}` : "a whole number"
    write: value => activeFocus ? Numbers.show(value) : Numbers.showGrouped(value)

    StepButton {
        text: "\u2212"
        enabled: !root.readOnly && (root.number ?? 0) > root.from
        onClicked: root.step(-1)
    }
    StepButton {
        anchors.right: parent.right
        text: "+"
        enabled: !root.readOnly && (root.number ?? 0) < root.to
        onClicked: root.step(1)
    }
}
