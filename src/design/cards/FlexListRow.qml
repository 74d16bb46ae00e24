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

    /// As near to the middle as the ends of the line allow.
    function centreSelected(): void {
        const place = items.indexOf(selectedItem);
        if (place >= 0)
            contentX = Math.max(0, Math.min((place + 0.5) * columnWidth - width / 2, contentWidth - width));
    }

    boundsBehavior: Flickable.StopAtBounds
    clip: true
    contentWidth: cells.width
    implicitHeight: cells.height
    interactive: contentWidth > width + 1
    onContentWidthChanged: centreSelected()
    onSelectedItemChanged: centreSelected()
    onWidthChanged: centreSelected()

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
        OnDemand {
            height: Math.max(Theme.touchHeight, cells.height)
            visible: when
            when: line.addButtonVisible
            width: line.columnWidth

            JexEmbeddedButton {
                automationId: "btnAddNew"
                iconSource: "plus_16_dark.png"
                onClicked: line.addButtonClicked()
            }
        }
    }
}
