import QtQuick
import Quorvel.Design

/// What describes one printer. A page that uses it binds and stores the three values.
StarGrid {
    property alias uncPath: path.text
    property alias copies: count.text
    property alias isDuplex: duplex.checked

    columns: "auto,*,auto"
    rows: "auto,auto,auto"

    CaptionLabel { StarGrid.columnSpan: 3; text: "Printer UNC Path" }
    EntryField {
        id: path

        StarGrid.columnSpan: 3
        StarGrid.row: 1
        automationId: "txtPrinterUncPath"
    }
    CaptionLabel { StarGrid.row: 2; text: "Num Copies" }
    EntryField {
        id: count

        StarGrid.column: 1
        StarGrid.minimumWidth: 100
        StarGrid.row: 2
        automationId: "txtNumCopies"
        numericKeyboard: true
    }
    TickBox {
        id: duplex

        StarGrid.column: 2
        StarGrid.row: 2
        automationId: "chkDuplex"
        text: "Duplex"
    }
}
