pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// A pill that chooses a date. It shows its title until it has one for the first time.
JexPillSelectBase {
    id: root

    property alias selectedDate: root.value
    property JexCalendarFlyout flyout: null
    property bool hadDate: false

    signal dateTapped
    /// The operator has confirmed a date; undefined for none.
    signal dateChanged(newValue: var)

    pillText: Dates.show(selectedDate) || (hadDate ? "" : title) || "Select date"
    onValueChanged: hadDate = hadDate || !Dates.isNone(selectedDate)
    onClicked: {
        if (flyout)
            return;
        flyout = calendar.createObject(root, { selectedDate: Dates.isNone(selectedDate) ? undefined : selectedDate });
        flyout.open();
        dateTapped();
    }

    Component {
        id: calendar

        JexCalendarFlyout {
            onDateChanged: date => {
                root.enter(date);
                root.dateChanged(date);
            }
            onClosed: {
                root.flyout = null;
                destroy();
            }
        }
    }
}
