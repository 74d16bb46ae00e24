import QtQuick
import Quorvel.Design

/// What describes one printer. A page that uses it binds and stores the three values.
FormGrid {
    property alias uncPath: path.text
    property alias copies: count.text
    property alias isDuplex: duplex.checked

    columns: "auto,*,auto"
    rows: "auto,auto,auto"

    CaptionLabel { StarGrid.columnSpan: 3; text: "Printer UNC Path" }
    EntryField {
        id: path

        StarGrid.columnSpan: 3
        automationId: "txtPrinterUncPath"
    }
    CaptionLabel { text: "Num Copies" }
    EntryField {
        id: count

        StarGrid.minimumWidth: 100
        automationId: "txtNumCopies"
        numericKeyboard: true
    }
    TickBox {
        id: duplex

        automationId: "chkDuplex"
        text: "Duplex"
    }
}
