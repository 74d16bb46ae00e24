import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The items that were scanned, beside their count. The line that was added last is kept in sight.
StarGrid {
    id: list

    required property ObservableList lines
    property alias gridId: grid.objectName
    property alias countCaption: tile.caption
    property alias countColor: tile.backColor
    /// Whether its lines have room, row and position.
    property bool hasPlaces: false
    /// The line that was added and hasn't been shown yet.
    property int newest: -1

    StackBox.expand: true
    StackBox.preferredHeight: 130
    columns: hasPlaces ? "*,70" : "70*,30*"
    rows: "*"

    DataGrid {
        id: grid

        rowHeight: 40
        rows: list.lines
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        onContentChanged: {
            if (list.newest >= 0 && list.newest < count)
                showPlace(list.newest);
            list.newest = -1;
        }

        ItemColumn { field: "ItemNumber"; header: "Item Number"; minimumWidth: 110 }
        ItemColumn { field: "Room"; header: "Room"; hidden: !list.hasPlaces }
        ItemColumn {
            cellStyle: line => line.Row === "" ? { background: "orange", color: "black" } : undefined
            header: "Row"
            hidden: !list.hasPlaces
            value: line => line.Row || "none"
        }
        ItemColumn { field: "Position"; header: "Position"; hidden: !list.hasPlaces; minimumWidth: 76 }
    }
    InfoTile {
        id: tile

        StarGrid.align: Qt.AlignTop
        StarGrid.column: 1
        automationId: list.gridId + "Count"
        backColor: "#f9f4ce"
        value: list.lines.count
        valueHeight: 70
        valueSize: Theme.largeSize
    }
    Connections {
        function onRowsInserted(parent: var, first: int) { list.newest = first; }

        target: list.lines
    }

    component ItemColumn: GridColumn {
        alignment: Qt.AlignHCenter
        minimumWidth: 40
    }
}
