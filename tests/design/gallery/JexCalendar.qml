import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    Flow {
        anchors.fill: parent
        anchors.margins: 10
        spacing: 10

        JexCalendarView { selectedDate: Dates.make(2025, 3, 12); minDate: Dates.make(2025, 3, 4) }
        JexCalendarView { yearsViewVisible: true }
    }
}
