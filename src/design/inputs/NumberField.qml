import QtQuick
import Quorvel.Design

/// A number that an operator types in the language of the device.
///
/// What is typed counts at once. A text that is no number brings back the one that stood here before, and the operator
/// is told when they leave it: its beginning would be another number.
EntryField {
    id: root

    property alias number: root.value
    property int decimals: 0
    /// An empty field means "none" (undefined) instead of keeping the last number.
    property bool isOptional: false
    /// Whatever is scanned with more characters is a label, and no number.
    readonly property int longestScan: 6
    /// The page has its own words for a line that is no number.
    property bool isJudgedByPage: false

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
    /// What belongs here, in words.
    function wanted(): string {
        return decimals > 0 ? `a number such as ${Numbers.show(1.5)}` : "a whole number";
    }
    function take(text: string) {
        if (stands(text))
            enter(Numbers.read(text, decimals));
        else if (settled !== number)
            enter(settled);
    }
    function judge(text: string) {
        const isTold = isCompleting && isJudgedByPage;
        if (!isTold && text !== "" && text !== Numbers.show(number) && !stands(text))
            Entries.refuse(root, `Please enter ${wanted()}, not ${text}`);
    }
}
