import QtQuick
import Quorvel.Design

/// The grower lines of a pallet whose condition is checked, of which the operator chooses one. Its rows are
/// CCKGrowerLines.
DataGrid {
    id: grid

    property var words: ({ line: "Grower Line", packs: "Packs", status: "CCK Status" })
    property bool hasFruitColumn: true
    property bool hasStatusColumn: true
    property int statusWidth: 100
    /// Lines that passed are green, those that failed salmon.
    property bool hasStatusColours: true

    fitContent: true
    rowStyle: row => {
        const background = { P: "lightgreen", F: "lightsalmon" }[row.CCKStatus];
        return grid.hasStatusColours && background ? { background, color: "black" } : undefined;
    }
    // The usual green would say that the line has passed.
    selectionColor: "lightskyblue"
    selectionMode: DataGrid.Single
    sizer: GridColumn.Star

    GridColumn { alignment: Qt.AlignHCenter; field: "Packrun"; header: grid.words.line; minimumWidth: 110 }
    GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: grid.words.packs; minimumWidth: 40 }
    GridColumn {
        alignment: Qt.AlignHCenter
        field: "Fruit"
        header: "Fruit"
        hidden: !grid.hasFruitColumn
        minimumWidth: 40
    }
    GridColumn {
        alignment: Qt.AlignHCenter
        field: "CCKStatus"
        header: grid.words.status
        hidden: !grid.hasStatusColumn
        minimumWidth: grid.statusWidth
    }
}
