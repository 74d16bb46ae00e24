import QtQuick
import Quorvel.Core
import Quorvel.Design

DataGrid {
    property Page page

    rows: ["10000001"]
    swipeActions: SwipeAction { text: "Delete" }

    GridColumn { value: row => row }
}
