import QtQuick
import Quorvel.Design
import Quorvel.Features.Bincards

/// One production area of a lot, and how far the lot's range is printed.
StarGrid {
    id: card

    property GrowerBinPrintModel row
    readonly property bool isNarrow: width < 740

    component Fact: StackBox {
        property alias caption: caption.text
        property alias value: value.text
        property alias valueSize: value.fontSize

        orientation: Qt.Horizontal

        CaptionLabel { id: caption; lines: 1 }
        CaptionLabel { id: value; bold: true; lines: 1 }
    }

    columns: isNarrow ? "*,*" : "3*,4*,4*,3*,3*"
    rowSpacing: 0

    StackBox {
        spacing: 0

        Fact { caption: "Grower:"; value: card.row?.GrowerCode }
        Fact { caption: "Bin Lot:"; value: card.row?.BinLotCode }
    }
    StackBox {
        StarGrid.column: 1
        spacing: 0

        Fact { caption: "Maturity Area:"; value: card.row?.MaturityAreaCode }
        Fact { caption: "Production Area:"; value: card.row?.ProductionArea }
    }
    StarGrid {
        StarGrid.column: card.isNarrow ? 0 : 2
        StarGrid.row: card.isNarrow ? 1 : 0
        StarGrid.columnSpan: card.isNarrow ? 2 : 1
        columns: card.isNarrow ? "*,*" : "*"
        rowSpacing: 0

        Fact { caption: "Next Card to print:"; value: card.row?.CardsStartRange }
        Fact {
            StarGrid.column: card.isNarrow ? 1 : 0
            StarGrid.row: card.isNarrow ? 0 : 1
            caption: "Cards requested:"
            value: card.row?.CardsRequested
        }
    }
    Fact {
        StarGrid.column: card.isNarrow ? 0 : 3
        StarGrid.row: card.isNarrow ? 2 : 0
        caption: "Printed:"
        value: card.row?.CardsPrinted
        valueSize: Theme.largeSize
    }
    Fact {
        StarGrid.column: card.isNarrow ? 1 : 4
        StarGrid.row: card.isNarrow ? 2 : 0
        caption: "To Print:"
        value: card.row?.CardsToGo
        valueSize: Theme.largeSize
    }
}
