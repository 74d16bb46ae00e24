import QtQuick
import Quorvel.Design

/// Picks a date on a calendar; nothing is told before "Save".
FlyoutCard {
    id: root

    property alias selectedDate: calendar.selectedDate
    property var flyoutTitle: "Select date"

    /// With undefined when no day was selected.
    signal dateChanged(date: var)

    cardWidth: 400

    Column {
        width: parent.width
        spacing: 12

        JexHeading {
            width: parent.width
            headingType: ControlType.JexHeadingType.SubHeading
            text: root.flyoutTitle ?? ""
            horizontalAlignment: Text.AlignHCenter
        }
        JexCalendarView {
            id: calendar
            width: parent.width
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 20

            JexSecondaryButton {
                width: 140
                text: "Cancel"
                onClicked: root.cancel()
            }
            JexPrimaryButton {
                width: 140
                text: "Save"
                onClicked: {
                    const date = calendar.markedDate;
                    root.close();
                    root.dateChanged(date);
                }
            }
        }
    }
}
