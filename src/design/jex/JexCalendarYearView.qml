import QtQuick

/// One year of a calendar's list: ringed when it is the current one, filled when it is chosen.
Item {
    id: root

    property int year: 0
    property bool isSelected: false
    readonly property bool isCurrentYear: year === new Date().getFullYear()

    signal yearTapped(year: int)

    objectName: "year_view"
    implicitWidth: 98
    implicitHeight: 53
    Keys.onSpacePressed: yearTapped(year)

    Rectangle {
        objectName: "calendar_year"
        anchors.centerIn: parent
        width: 90
        height: 45
        radius: 22
        color: root.isSelected ? Theme.jexCalendarViewForeColor : "transparent"
        border.color: root.isCurrentYear ? Theme.jexCalendarViewForeColor : "transparent"

        PlainText {
            anchors.centerIn: parent
            text: root.year
            color: root.isSelected ? Theme.selectedDayForeColor : Theme.ink
            font.pixelSize: Theme.microSize
        }
    }
    FocusRing {}
    TapHandler {
        onTapped: root.yearTapped(root.year)
    }
}
