pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Design

/// A month to pick a day from. The title leads to a list of years and back.
InputItem {
    id: root

    property alias selectedDate: root.value
    /// Tapping the selected day takes it back.
    property bool isOptional: true
    property alias minDate: calendar.minDate
    property alias maxDate: calendar.maxDate
    /// The day that is marked: also when `selectedDate` stands for "no date" and today is marked instead.
    readonly property alias markedDate: calendar.selectedDate
    property bool yearsViewVisible: false

    objectName: "view_calendar"
    implicitWidth: 370
    implicitHeight: head.height + names.height + 6 * 51
    onValueChanged: if (calendar.selectedDate !== value) calendar.selectedDate = value

    CalendarModel {
        id: calendar
    }

    JexCalendarNavigationView {
        id: head
        width: parent.width
        navigatorTitle: calendar.title
        yearViewVisible: root.yearsViewVisible
        onNavigateBack: calendar.navigate(-1)
        onNavigateForward: calendar.navigate(1)
        onTitleTapped: root.yearsViewVisible = !root.yearsViewVisible
    }

    Row {
        id: names
        y: head.height
        height: 24
        visible: !root.yearsViewVisible

        Repeater {
            model: ["M", "T", "W", "T", "F", "S", "S"]
            delegate: Text {
                required property string modelData
                objectName: "lbl_day_of_week"
                width: root.width / 7
                text: modelData
                color: Theme.mutedInk
                font.family: Theme.family
                font.pixelSize: Theme.microSize
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }

    Grid {
        objectName: "grid_days"
        y: names.y + names.height
        columns: 7
        visible: !root.yearsViewVisible

        Repeater {
            model: calendar
            delegate: Item {
                id: cell

                required property var date
                required property int day
                required property bool isCurrentMonth
                required property bool isToday
                required property bool isSelected
                required property bool isInvalid

                objectName: "calendar_day"
                width: root.width / 7
                height: 51

                Rectangle {
                    objectName: "calendar_day_view"
                    anchors.centerIn: parent
                    width: 45
                    height: 45
                    radius: 22
                    color: cell.isSelected ? Theme.jexCalendarViewForeColor : "transparent"
                    border.color: cell.isToday ? Theme.jexCalendarViewForeColor : "transparent"

                    Text {
                        anchors.centerIn: parent
                        text: cell.day
                        color: cell.isInvalid ? "#ffa0a0" : cell.isSelected ? Theme.selectedDayForeColor
                             : cell.isCurrentMonth ? Theme.ink : "#a0a0a0"
                        font.family: Theme.family
                        font.pixelSize: Theme.microSize
                    }
                }
                TapHandler {
                    enabled: cell.isCurrentMonth && !cell.isInvalid
                    onTapped: {
                        calendar.tap(cell.date, root.isOptional);
                        root.enter(calendar.selectedDate);
                    }
                }
            }
        }
    }

    GridView {
        id: years

        readonly property int year: calendar.navigatedDate.year()

        objectName: "grid_years"
        y: head.height
        width: parent.width
        height: parent.height - y
        visible: root.yearsViewVisible
        clip: true
        cellWidth: width / 3
        cellHeight: 53
        model: visible ? calendar.years() : []
        ScrollBar.vertical: ScrollBar {}

        delegate: JexCalendarYearView {
            required property int modelData
            width: years.cellWidth
            year: modelData
            isSelected: year === years.year
            onYearTapped: {
                calendar.showYear(year);
                root.yearsViewVisible = false;
            }
        }
    }
}
