import QtQuick
import Quorvel.Design

/// The editor of the labelled number inputs: takes nothing that leads to no number.
JexEntry {
    id: root

    property alias number: root.value
    property int decimals: 0
    property bool keepsLastValue: false

    function write(value: var): string {
        return Numbers.showGrouped(value, decimals);
    }
    function says(text: string, value: var): bool {
        return activeFocus ? Numbers.says(text, value, decimals) || !stands(text) : text === write(value);
    }
    function stands(text: string): bool {
        return !keepsLastValue || Numbers.read(text, decimals) !== undefined;
    }
    function shape(text: string, previous: string): string {
        return Numbers.plain(text, decimals) ?? previous;
    }
    function take(text: string) {
        if (stands(text))
            enter(Numbers.read(text, decimals));
    }
    function showFormatted() {
        typed = write(value);
    }

    isBare: true
    sidePadding: 14
    numericKeyboard: true
}
