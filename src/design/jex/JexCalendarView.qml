pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// A month to pick a day from. The title leads to a list of years and back.
///
/// The arrow keys move the selected day, Page Up and Page Down by a month; Space is a tap on it.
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

    /// Return on the day that the operator has steered to.
    signal confirmed

    function takeKey(key: int): bool {
        const days = { [Qt.Key_Left]: -1, [Qt.Key_Right]: 1, [Qt.Key_Up]: -7, [Qt.Key_Down]: 7 }[key];
        const months = { [Qt.Key_PageUp]: -1, [Qt.Key_PageDown]: 1 }[key];
        if (days || months) {
            calendar.step(days ?? 0, months ?? 0);
            enter(calendar.selectedDate);
        } else if (key === Qt.Key_Space) {
            tap(calendar.dayAtHand());
        } else if ((key === Qt.Key_Return || key === Qt.Key_Enter) && Steering.byKeys) {
            confirmed();
        } else {
            return false;
        }
        return true;
    }
    function tap(day: var): void {
        calendar.tap(day, isOptional);
        enter(calendar.selectedDate);
    }

    objectName: "view_calendar"
    implicitWidth: 370
    implicitHeight: days.y + 6 * 51
    onValueChanged: if (calendar.selectedDate !== value) calendar.selectedDate = value
    onYearsViewVisibleChanged: (yearsViewVisible ? years : days).focus = true

    SecondTapGuard { shows: root.yearsViewVisible }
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
            delegate: PlainText {
                required property string modelData
                objectName: "lbl_day_of_week"
                width: root.width / 7
                text: modelData
                color: Theme.mutedInk
                font.pixelSize: Theme.microSize
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }

    Grid {
        id: days
        /// All six weeks are in sight, also in a low window.
        readonly property real dayHeight: Math.min(51, (root.height - y) / 6)

        objectName: "grid_days"
        y: names.y + names.height
        columns: 7
        visible: !root.yearsViewVisible
        focus: true
        activeFocusOnTab: true
        Keys.onPressed: event => event.accepted = root.takeKey(event.key)

        SecondTapGuard { shows: root.selectedDate }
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
                height: days.dayHeight

                Rectangle {
                    objectName: "calendar_day_view"
                    anchors.centerIn: parent
                    width: height
                    height: days.dayHeight - 6
                    radius: height / 2
                    color: cell.isSelected ? Theme.jexCalendarViewForeColor : "transparent"
                    border.color: cell.isToday ? Theme.jexCalendarViewForeColor : "transparent"

                    PlainText {
                        anchors.centerIn: parent
                        text: cell.day
                        color: cell.isInvalid ? "#ffa0a0" : cell.isSelected ? Theme.selectedDayForeColor
                             : cell.isCurrentMonth ? Theme.ink : "#a0a0a0"
                        font.pixelSize: Theme.microSize
                    }
                }
                TapHandler {
                    enabled: cell.isCurrentMonth && !cell.isInvalid
                    onTapped: root.tap(cell.date)
                }
            }
        }
    }

    FocusRing {
        anchors.fill: days
        isFocused: days.activeFocus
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
        activeFocusOnTab: true
        highlightMoveDuration: 0
        onCountChanged: currentIndex = count > 0 ? Math.max(0, Array.from(calendar.years()).indexOf(year)) : -1
        T.ScrollBar.vertical: AppScrollBar {}

        delegate: JexCalendarYearView {
            required property int modelData
            width: years.cellWidth
            year: modelData
            isSelected: year === years.year
            onYearTapped: year => {
                calendar.showYear(year);
                root.yearsViewVisible = false;
            }
        }
    }
}
