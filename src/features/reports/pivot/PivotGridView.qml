pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design
import Quorvel.Features.Reports

/// A pivot table with its totals. One that is too large scrolls both ways between its header and its totals line.
Item {
    id: grid

    enum ContentAlignment { Default, Center }

    property alias itemsSource: cells.table
    /// The fields of the rows' key that are shown.
    property alias rowItemSource: cells.rowFields
    /// Draws the values in place of labels; its root gets the text as `row`.
    property Component itemTemplate: null
    property int horizontalContentAlignment: PivotGridView.Default
    property int verticalContentAlignment: PivotGridView.Default
    /// A table that is narrower gives the width that is left to its columns.
    property bool fillsWidth: false

    readonly property var lines: cells.lines
    readonly property var ownWidths: Array.from(cells.textWidths,
        width => Math.max(30, width + 2 * Theme.dynamicGridHeader.sidePadding))
    readonly property int spare: fillsWidth ? Math.max(0, Math.floor((width - implicitWidth) / ownWidths.length)) : 0
    readonly property var widths: ownWidths.map(width => width + spare)
    readonly property real tableWidth: implicitWidth + spare * widths.length
    /// The first cell of the totals line is as wide as all fields and the rules between them.
    readonly property var totalsWidths: [widths.slice(0, cells.fieldCount).reduce((sum, width) => sum + width + 1, -1),
        ...widths.slice(cells.fieldCount)]
    readonly property int lineHeight: 31

    implicitHeight: lines.length > 0 ? (lines.length + 2) * lineHeight + 2 : 0
    implicitWidth: lines.length > 0 ? ownWidths.reduce((sum, width) => sum + width + 1, 1) : 0

    PivotCells {
        id: cells

        font.family: Theme.family
        font.pixelSize: Theme.dynamicGridCell.fontSize
    }
    Rectangle {
        clip: true
        color: "dimgray"
        height: Math.min(grid.height, grid.implicitHeight)
        objectName: "pivot_table"
        visible: grid.lines.length > 0
        width: Math.min(grid.width, grid.tableWidth)
        x: grid.horizontalContentAlignment === PivotGridView.Center ? Math.round((grid.width - width) / 2) : 0
        y: grid.verticalContentAlignment === PivotGridView.Center ? Math.round((grid.height - height) / 2) : 0

        PivotLine {
            id: header

            height: grid.lineHeight
            look: Theme.dynamicGridHeader
            objectName: "pivot_header"
            texts: cells.header
            widths: grid.widths
            x: -view.contentX
            y: 1
        }
        ListView {
            id: view

            activeFocusOnTab: true
            anchors.bottom: totals.top
            anchors.bottomMargin: 1
            anchors.top: header.bottom
            boundsBehavior: Flickable.StopAtBounds
            cacheBuffer: 0
            clip: true
            contentWidth: grid.tableWidth
            highlightResizeDuration: 0
            flickableDirection: Flickable.AutoFlickIfNeeded
            keyNavigationEnabled: false
            model: grid.lines.length
            objectName: "pivot_lines"
            pixelAligned: true
            reuseItems: true
            width: parent.width

            Keys.onDownPressed: down.increase()
            Keys.onLeftPressed: across.decrease()
            Keys.onRightPressed: across.increase()
            Keys.onUpPressed: down.decrease()
            T.ScrollBar.horizontal: AppScrollBar {
                id: across

                stepSize: size / 2
            }
            T.ScrollBar.vertical: AppScrollBar {
                id: down

                stepSize: size / 2
            }
            delegate: PivotLine {
                required property int index

                height: grid.lineHeight
                lastLook: Theme.dynamicGridCellTotal
                objectName: "pivot_line"
                template: grid.itemTemplate
                texts: grid.lines[index] ?? []
                widths: grid.widths
            }
        }
        PivotLine {
            id: totals

            anchors.bottom: parent.bottom
            firstTemplated: 1
            height: grid.lineHeight
            look: Theme.dynamicGridCellTotal
            objectName: "pivot_totals"
            template: grid.itemTemplate
            texts: cells.totals
            widths: grid.totalsWidths
            x: -view.contentX
        }
    }
}
