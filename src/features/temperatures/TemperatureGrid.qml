import QtQuick
import Quorvel.Design

/// A list whose rows are deleted with a swipe.
DataGrid {
    id: grid

    /// Keeps the last row in sight, for a list that grows as the operator works.
    property bool followsLast: false

    signal deleted(row: var)

    function showLast(): void {
        if (followsLast && count > 0)
            scrollToPlace(count - 1, false);
    }

    StackBox.expand: true
    sizer: GridColumn.Star
    swipeActions: SwipeAction {
        icon: "delete.png"
        text: "Delete"
        onTriggered: row => grid.deleted(row)
    }

    onContentChanged: showLast()
}
