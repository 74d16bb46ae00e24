import QtQuick
import Quorvel.Design

/// What the labelled number inputs have in common. Keystrokes that lead to no number are undone; when the field is left
/// or completed it shows all its decimals and sets thousands apart.
JexInputBase {
    id: root

    property alias inputValue: root.value
    property int decimalPlaces: 0
    /// An empty field becomes 0 when it is left.
    property bool isRequired: false
    /// An emptied field keeps its number, and shows it again when it is left.
    property bool keepsLastValue: false
    property alias displayText: entry.typed
    property alias entry: entry

    /// Before the command: set `change.Cancel` to keep it from running. The value itself stays.
    signal numericValueChanged(change: var)

    function finish() {
        if (isRequired && (value ?? null) === null)
            change(0);
        entry.typed = Numbers.showGrouped(value, decimalPlaces);
    }
    function leave() {
        finish();
        lostFocus();
        if (!entry.isCompleting)
            entry.finish(entry.typed);
    }
    function change(number: var) {
        const oldValue = value;
        enter(number);
        if (value === oldValue)
            return;
        isDirty = true;
        const change = { NewValue: value, OldValue: oldValue, Cancel: false };
        numericValueChanged(change);
        if (!change.Cancel)
            report(oldValue, value);
    }

    displayValue: Numbers.show(value)

    JexEntry {
        id: entry
        anchors.fill: parent
        focus: true
        isBare: true
        sidePadding: 14
        numericKeyboard: true
        value: root.value
        read: text => Numbers.read(text, root.decimalPlaces) ?? (root.keepsLastValue ? undefined : null)
        shape: (text, before) => Numbers.plain(text, root.decimalPlaces) ?? before
        wanted: typed === "" ? "" : "a number"
        write: value => Numbers.showGrouped(value, root.decimalPlaces)
        onEdited: root.change(value)
        onCompleted: {
            root.finish();
            root.completed();
        }
    }
}
