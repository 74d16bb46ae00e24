import QtQuick
import Quorvel.Design

Rectangle {
    id: root

    readonly property var lines: [
        { Bin: "KB1042", Grower: "Hillview Orchards", Variety: "Royal Gala", Packs: 1240, Ready: true, Status: "P" },
        { Bin: "KB1043", Grower: "Te Awa", Variety: "Braeburn", Packs: 96, Ready: false, Status: "F" },
        { Bin: "KB1044", Grower: "Long Row Partnership", Variety: "Envy", Packs: 12, Ready: true, Status: "P" },
        { Bin: "TOTAL", Grower: "", Variety: "", Packs: 1348, Ready: false, Status: "" }
    ]

    color: Theme.page

    DataGrid {
        id: grid

        x: 10
        y: 10
        width: parent.width - 20
        fitContent: true
        rows: root.lines
        sizer: GridColumn.Star
        selectionMode: DataGrid.Single
        selectedItem: root.lines[1]
        sortable: true
        rowStyle: row => row.Bin === "TOTAL" ? { background: "whitesmoke", color: "black", bold: true } : undefined
        summary: "Bins Scanned: " + count

        GridColumn {
            header: "Bin"
            field: "Bin"
            width: 80
        }
        GridColumn {
            header: "Grower"
            field: "Grower"
        }
        GridColumn {
            header: "Variety"
            field: "Variety"
            hidden: root.width < 600
        }
        GridColumn {
            header: "Packs"
            field: "Packs"
            format: "n0"
            alignment: Qt.AlignRight
        }
        GridColumn {
            header: "Ready"
            field: "Ready"
            kind: GridColumn.Check
            alignment: Qt.AlignHCenter
            editable: true
            width: 70
        }
        GridColumn {
            header: " "
            field: "Status"
            kind: GridColumn.Chip
            alignment: Qt.AlignHCenter
            width: 60
            cellStyle: (row, value) => value === "P" ? { background: "lightgreen", color: "black" }
                : value === "F" ? { background: "lightsalmon", color: "black" } : undefined
        }
    }
}
