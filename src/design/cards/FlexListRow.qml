pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// One line of a JexFlexList.
Flickable {
    id: line

    required property var items
    required property Component template
    required property real columnWidth
    property var selectedItem: undefined
    property bool addButtonVisible: false

    signal tapped(item: var)
    signal addButtonClicked

    function reveal(item: var): void {
        const left = items.indexOf(item) * columnWidth;
        if (left >= 0 && interactive && (left < contentX || left + columnWidth > contentX + width))
            contentX = Math.min(left, contentWidth - width);
    }

    boundsBehavior: Flickable.StopAtBounds
    clip: true
    contentWidth: cells.width
    implicitHeight: cells.height
    interactive: contentWidth > width + 1
    onSelectedItemChanged: reveal(selectedItem)

    Row {
        id: cells

        Repeater {
            model: line.items

            delegate: Rectangle {
                id: cell

                required property var modelData

                border.color: modelData === line.selectedItem ? Theme.accent : "transparent"
                border.width: 2
                color: "transparent"
                height: content.height
                width: line.columnWidth

                CellHost {
                    id: content

                    cell: line.template
                    row: cell.modelData
                    width: parent.width
                }
                TapHandler {
                    onTapped: line.tapped(cell.modelData)
                }
            }
        }
        JexEmbeddedButton {
            height: Math.max(Theme.touchHeight, cells.height)
            iconSource: "plus_16_dark.png"
            visible: line.addButtonVisible
            width: line.columnWidth
            onClicked: line.addButtonClicked()
        }
    }
}
