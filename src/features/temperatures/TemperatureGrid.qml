import QtQuick
import Quorvel.Design

/// A list whose rows are deleted with a swipe.
DataGrid {
    id: grid

    signal deleted(row: var)

    StackBox.expand: true
    StackBox.preferredHeight: headerHeight + rowHeight
    rowHeight: Window.height < Theme.lowHeight ? 36 : Theme.gridRowHeight
    sizer: GridColumn.Star
    swipeActions: SwipeAction {
        icon: "delete.png"
        text: "Delete"
        onTriggered: row => grid.deleted(row)
    }
}
