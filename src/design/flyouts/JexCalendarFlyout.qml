import QtQuick
import Quorvel.Design

/// Picks a date on a calendar; nothing is told before "Save".
FlyoutCard {
    id: root

    property alias selectedDate: calendar.selectedDate
    property alias isOptional: calendar.isOptional
    property alias flyoutTitle: root.title

    /// With undefined when no day was selected.
    signal dateChanged(date: var)

    function save(): void {
        const date = calendar.markedDate;
        close();
        dateChanged(date);
    }

    cardWidth: 400
    hasBorder: false
    pageInSight: 0
    title: "Select date"
    buttons: [
        JexSecondaryButton {
            text: "Cancel"
            onClicked: root.cancel()
        },
        JexPrimaryButton {
            text: "Save"
            onClicked: root.save()
        }
    ]

    JexCalendarView {
        id: calendar

        StackBox.expand: true
        focus: true
        onConfirmed: root.save()
    }
}
