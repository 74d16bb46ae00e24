import QtQuick
import Quorvel.Design

/// One card of a CardList.
Rectangle {
    id: frame

    required property SelectableItem owner
    required property Component card
    required property var row
    required property int padding
    required property color cardColor
    required property color selectedColor
    readonly property bool isChosen: {
        owner.selectedItems; // asks again when the selection changes
        return owner.isSelected(row);
    }

    signal tapped

    color: isChosen ? selectedColor : cardColor
    palette.windowText: isChosen ? "black" : Theme.ink
    border.color: isChosen ? Qt.darker(selectedColor, 1.2) : Theme.line
    radius: 5
    implicitHeight: content.height + 2 * padding

    SecondTapGuard { parent: frame.owner; shows: frame.isChosen } // also where the next card begins
    TapHandler {
        onTapped: frame.tapped()
    }

    CellHost {
        id: content

        cell: frame.card
        row: frame.row
        width: frame.width - 2 * frame.padding
        x: frame.padding
        y: frame.padding
    }
    FocusRing {
        isFocused: frame.ListView.isCurrentItem && frame.ListView.view.activeFocus
    }
}
