import QtQuick
import Quorvel.Design

/// A number that an operator types in the language of the device.
///
/// What is typed counts at once. A text that is no number brings back the one that stood here before, and the operator
/// is told when they leave it: its beginning would be another number. An empty one may have been meant for none.
EntryField {
    id: root

    property alias number: root.value
    property int decimals: 0
    /// An empty field means "none" (undefined), and isn't told.
    property bool isOptional: false

    longestScan: 6
    numericKeyboard: true
    read: text => text === "" && isOptional ? null : Numbers.read(text, decimals)
    wanted: decimals > 0 ? `a number such as ${Numbers.show(1.5)}` : "a whole number"
    write: value => Numbers.show(value)
}
