import QtQuick
import Quorvel.Design

/// A number that an operator types in the language of the device.
///
/// A text that is no number leaves the old value in place; the field shows that value again when the focus leaves.
EntryField {
    id: root

    property alias number: root.value
    property int decimals: 0
    /// An empty field means "none" (undefined) instead of keeping the last number.
    property bool isOptional: false

    numericKeyboard: true

    function write(value: var): string {
        return Numbers.show(value);
    }
    function says(text: string, value: var): bool {
        return text === write(value) || activeFocus && (Numbers.says(text, value, decimals) || !stands(text));
    }
    function stands(text: string): bool {
        return text === "" ? isOptional : Numbers.read(text, decimals) !== undefined;
    }
    function take(text: string) {
        if (stands(text))
            enter(Numbers.read(text, decimals));
    }
}
