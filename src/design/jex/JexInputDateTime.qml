import QtQuick
import Quorvel.Design

/// A labelled date with a time of day. A new date keeps the time, a new time keeps the date; without a date the field
/// stays empty.
JexInputBase {
    id: root

    property alias selectedDateTime: root.value
    readonly property string text: Dates.show(selectedDateTime, "g")

    signal dateTapped
    signal dateCancelled
    signal dateChanged(oldDate: var, newDate: var)

    automationPrefix: "dt_"
    displayValue: text
    isOpen: date.isOpen || picker.visible

    DateField {
        id: date
        objectName: "date_container"
        anchors.fill: parent
        anchors.rightMargin: 48
        focus: true
        isBare: true
        isOptional: true
        sidePadding: 14
        fontSize: 16
        format: "g"
        startsToday: true
        date: root.value
        onOpened: {
            root.bringToTop();
            root.dateTapped();
        }
        onCancelled: root.dateCancelled()
        onConfirmed: date => {
            const oldDate = Dates.dayOf(root.value);
            const newDate = Dates.dayOf(date);
            root.enter(Dates.withTimeOf(newDate, root.value));
            root.dateChanged(oldDate, newDate);
            root.report(oldDate, newDate);
        }
    }
    JexIconButton {
        automationId: "time_container"
        activeFocusOnTab: true
        anchors.right: parent.right
        anchors.rightMargin: 12
        anchors.verticalCenter: parent.verticalCenter
        size: 20
        iconSource: "time"
        color: Theme.mutedInk
        onClicked: if (!root.isReadOnly) picker.openAt(root.value)
        Keys.onSpacePressed: click()

        FocusRing {
            anchors.margins: -6
        }
    }
    TimePicker {
        id: picker
        onTimePicked: (hour, minute) => root.enter(Dates.join(root.value, hour, minute))
    }
}
