pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// A pill that chooses a date.
JexPillSelectBase {
    id: root

    property alias selectedDate: root.value
    property JexCalendarFlyout flyout: null

    signal dateTapped
    /// The operator has confirmed a date; undefined for none.
    signal dateChanged(newValue: var)

    pillText: Dates.show(selectedDate) || title || "Select date"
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
