import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// How many packs have been entered, in a tile that takes the colour of the last pack's status and tells it when it is
/// tapped, beside their count for each grower line.
StarGrid {
    id: tally

    required property PackEntry entry
    /// Whether packs are entered for this section now.
    property bool active: true
    property string caption
    /// "12 of 40".
    property string progress
    /// Rows with a Packrun and a PackCount.
    property alias lines: grid.rows
    property alias tileId: tile.objectName
    property alias gridId: grid.objectName
    property alias sortable: grid.sortable
    readonly property int status: active ? entry.LastPackStatus : PackEntry.NoStatus

    columns: "2*,3*"
    rows: "auto,60,*"

    CaptionLabel { text: tally.caption }
    RoundBox {
        id: tile

        StarGrid.row: 1
        color: tally.status === PackEntry.Refused ? "red"
            : tally.status === PackEntry.AlreadyScanned ? "goldenrod" : "skyblue"
        radius: 3

        CaptionLabel {
            bold: true
            fontSize: 24
            horizontalAlignment: Text.AlignHCenter
            text: tally.progress
            textColor: tally.status === PackEntry.Refused ? "white" : "black"
        }
        TapHandler { onTapped: tally.entry.ShowPackErrorMessage() }
    }
    DataGrid {
        id: grid

        StarGrid.column: 1
        StarGrid.rowSpan: 3
        fitContent: true
        rowHeight: 30

        GridColumn { field: "Packrun"; header: "Grower Line"; sizer: GridColumn.Fill }
        GridColumn { field: "PackCount"; header: "Packs"; width: 60 }
    }
}
