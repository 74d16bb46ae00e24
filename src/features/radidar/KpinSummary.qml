import QtQuick
import Quorvel.Design

/// How many sleeves there are of each orchard.
RoundBox {
    property alias rows: grid.rows

    borderColor: Theme.line
    borderWidth: 1
    color: Theme.page
    padding: 2
    radius: Theme.radius

    DataGrid {
        id: grid

        objectName: "lstKpins"
        headerHeight: 0
        implicitHeight: 3 * rowHeight
        implicitWidth: 100
        rowHeight: 28
        sizer: GridColumn.Star

        GridColumn { field: "Kpin" }
        GridColumn { alignment: Qt.AlignRight; bold: true; field: "Count" }
    }
}
