import QtQuick
import Quorvel.Design

/// The grower lines of a pallet whose condition is checked, of which the operator chooses one. Its rows are
/// CCKGrowerLines.
DataGrid {
    id: grid

    property bool hasStatusColumn: true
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

    GridColumn { alignment: Qt.AlignHCenter; field: "Packrun"; header: "Grower Line"; minimumWidth: 110 }
    GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: "Packs"; minimumWidth: 40 }
    GridColumn { alignment: Qt.AlignHCenter; field: "Fruit"; header: "Fruit"; minimumWidth: 40 }
    GridColumn {
        alignment: Qt.AlignHCenter
        field: "CCKStatus"
        header: "CCK Status"
        hidden: !grid.hasStatusColumn
        minimumWidth: 100
    }
}
