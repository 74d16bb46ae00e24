pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// A date, chosen on a calendar.
InputItem {
    id: root

    /// Absent, the first moment of the year 1 and the last day of 2099 show as no date.
    property alias date: root.value
    property string format: "d MMM yyyy"
    property var placeholder
    property var flyoutTitle
    property var readOnly
    /// The operator can take the date away, by saving the calendar without a day; else the date stays then.
    property bool isOptional: false
    /// Without a date the calendar opens with today selected.
    property bool startsToday: false
    property alias isBare: frame.isBare
    property alias isWrong: frame.isWrong
    property alias fontSize: label.font.pixelSize
    property real sidePadding: isBare ? 0 : Theme.padding
    property JexCalendarFlyout flyout: null
    readonly property bool isOpen: flyout !== null
    readonly property string text: Dates.show(date, format)

    signal opened
    signal cancelled
    /// The operator has confirmed a date, be it the same one.
    signal confirmed(date: var)

    function open() {
        if (readOnly || isOpen)
            return;
        const nothing = startsToday ? Dates.none() : undefined;
        flyout = calendar.createObject(root, { selectedDate: Dates.isNone(date) ? nothing : date });
        flyout.open();
        opened();
    }

    implicitWidth: Theme.entryMinimumWidth
    implicitHeight: Theme.comboHeight
    activeFocusOnTab: true
    Keys.onSpacePressed: open()

    InputFrame {
        id: frame
        anchors.fill: parent
        active: root.activeFocus || root.isOpen
    }
    PlainText {
        id: label
        objectName: "date_input_label"
        anchors.fill: parent
        anchors.leftMargin: root.sidePadding
        anchors.rightMargin: 36
        verticalAlignment: Text.AlignVCenter
        elide: Text.ElideRight
        text: root.text || (root.placeholder ?? "")
        color: root.text ? Theme.ink : Theme.mutedInk
        opacity: enabled ? 1 : Theme.disabledOpacity
        font.pixelSize: Theme.defaultSize
    }
    JexIcon {
        automationId: "img_date"
        anchors.right: parent.right
        anchors.rightMargin: Math.max(0, root.sidePadding - 2)
        anchors.verticalCenter: parent.verticalCenter
        size: 20
        iconSource: "calendar"
        color: Theme.mutedInk
    }
    TapHandler {
        onTapped: {
            root.forceActiveFocus();
            root.open();
        }
    }

    Component {
        id: calendar

        JexCalendarFlyout {
            isOptional: root.isOptional
            flyoutTitle: root.flyoutTitle || "Select date"
            onCancelled: root.cancelled()
            onDateChanged: date => {
                if (date === undefined && !root.isOptional) {
                    root.cancelled();
                    return;
                }
                root.enter(date);
                root.confirmed(date);
            }
            onClosed: {
                root.flyout = null;
                destroy();
            }
        }
    }
}
