import QtQuick
import Quorvel.Design

/// A labelled date, chosen on a calendar.
JexInputBase {
    id: root

    property alias selectedDate: root.value
    property alias flyoutTitle: field.flyoutTitle
    readonly property alias text: field.text

    signal dateTapped
    signal dateCancelled
    /// The operator has confirmed a date, be it the same one; undefined for none.
    signal dateChanged(newValue: var)

    automationPrefix: "date_"
    displayValue: text
    isOpen: field.isOpen

    DateField {
        id: field
        anchors.fill: parent
        focus: true
        isBare: true
        isOptional: true
        sidePadding: 14
        fontSize: 16
        format: "d"
        date: root.value
        onOpened: {
            root.bringToTop();
            root.dateTapped();
        }
        onCancelled: root.dateCancelled()
        onConfirmed: date => {
            const oldDate = Dates.isNone(root.value) ? Dates.none() : root.value;
            root.enter(date);
            root.dateChanged(date);
            root.report(oldDate, date);
        }
    }
}
