pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Design

/// Wheels for the day, the month and the year, from 1990 to 2049. There are always as many days as the month has.
Item {
    id: root

    readonly property date today: new Date()
    readonly property var headers: ["Day", "Month", "Year"]
    readonly property int month: months.currentIndex
    readonly property int year: 1990 + years.currentIndex
    readonly property int dayCount: new Date(year, month + 1, 0).getDate()
    /// The chosen texts: day, month and year.
    readonly property var selectedItem: [days.model[days.currentIndex], months.model[month], String(year)]

    /// Turns the wheels to this day.
    function select(year: int, month: int, day: int) {
        years.currentIndex = year - 1990;
        months.currentIndex = month - 1;
        days.currentIndex = day - 1;
    }
    function keepDay() {
        const day = days.currentIndex;
        days.model = Array.from({ length: dayCount }, (_, index) => String(index + 1).padStart(2, "0"));
        days.currentIndex = Math.min(day, dayCount - 1);
    }

    implicitWidth: 300
    implicitHeight: 244
    onDayCountChanged: keepDay()
    Component.onCompleted: keepDay()

    component Wheel: Tumbler {
        id: wheel
        y: 24
        width: parent.width / 3
        height: parent.height - y
        visibleItemCount: 5
        wrap: false
        clip: true
        delegate: Component {
            PlainText {
                required property int index
                required property string modelData
                width: wheel.width
                height: wheel.availableHeight / wheel.visibleItemCount
                text: modelData
                color: index === wheel.currentIndex ? Theme.ink : Theme.mutedInk
                font.pixelSize: Theme.subtitleSize
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
            }
        }
    }

    Row {
        Repeater {
            model: root.headers
            delegate: JexLabel {
                required property string modelData
                width: root.width / 3
                text: modelData
                labelType: ControlType.JexLabelType.HelperLabel
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
    Rectangle {
        y: 24 + (parent.height - 24) * 2 / 5
        width: parent.width
        height: (parent.height - 24) / 5
        color: Theme.inputFill
        radius: 4
    }
    Wheel {
        id: days
        currentIndex: root.today.getDate() - 1
        model: 31
    }
    Wheel {
        id: months
        currentIndex: root.today.getMonth()
        x: width
        model: Array.from({ length: 12 }, (_, index) => Qt.locale().monthName(index).slice(0, 3))
    }
    Wheel {
        id: years
        currentIndex: root.today.getFullYear() - 1990
        x: 2 * width
        model: Array.from({ length: 60 }, (_, index) => String(1990 + index))
    }
}
