import QtQuick
import Quorvel.Design

/// The editor of the labelled number inputs: takes nothing that leads to no number.
JexEntry {
    id: root

    property alias number: root.value
    property int decimals: 0

    function write(value: var): string {
        return Numbers.showGrouped(value, decimals);
    }
    function says(text: string, value: var): bool {
        return activeFocus ? Numbers.says(text, value, decimals) : text === write(value);
    }
    function shape(text: string, previous: string): string {
        return Numbers.plain(text, decimals) ?? previous;
    }
    function take(text: string) {
        enter(Numbers.read(text, decimals));
    }
    function showFormatted() {
        typed = write(value);
    }

    isBare: true
    sidePadding: 14
    numericKeyboard: true
}
