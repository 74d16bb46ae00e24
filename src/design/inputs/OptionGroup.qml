pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Chooses one of a few options. The view model may take the choice back (null); choosing the same option then counts
/// as a change again.
InputItem {
    id: root

    property alias items: choices.items
    /// The field that stands for an option; leave it out for plain texts.
    property alias displayMember: choices.displayMember
    property alias selectedItem: root.value
    property bool isVertical: false
    property real fontSize: Theme.microSize

    /// Of all options in one line.
    readonly property real lineWidth: Array.from(flow.children).filter(option => option.implicitWidth > 0)
        .reduce((sum, option) => sum + option.implicitWidth + flow.columnSpacing, -flow.columnSpacing)

    implicitWidth: isVertical ? flow.implicitWidth : lineWidth
    implicitHeight: flow.implicitHeight

    ChoiceList {
        id: choices
    }

    Grid {
        id: flow
        columns: root.isVertical || root.width + 1 < root.lineWidth ? 1 : Math.max(1, choices.count)
        columnSpacing: 20

        Repeater {
            model: choices
            delegate: OptionButton {
                required property var item
                text: choices.textOf(item)
                fontSize: root.fontSize
                checked: choices.isSame(item, root.value)
                onEdited: if (checked) root.enter(item)
            }
        }
    }
}
