import QtQuick
import Quorvel.Design

/// One value that says at arm's length how an item stands: large, under its caption, on a colour of its own. Texts take
/// the ink that stands out from that colour, and shrink before they are cut.
FrameBox {
    id: tile

    property var caption: undefined
    property var value: undefined
    /// Stands small below the value.
    property var note: undefined

    component Line: PlainText {
        color: palette.windowText
        elide: Text.ElideRight
        fontSizeMode: Text.Fit
        horizontalAlignment: Text.AlignHCenter
        minimumPixelSize: 11
        verticalAlignment: Text.AlignVCenter
        wrapMode: text.includes(" ") ? Text.WordWrap : Text.NoWrap // a place stays in one line: "C1-A-1-1"
    }

    look: Theme.indFrameStyle
    padding: 6

    StarGrid {
        rowSpacing: 2
        rows: Theme.isShown(tile.note) ? "30*,50*,20*" : "35*,65*"

        Line {
            font.pixelSize: Theme.bodySize
            text: tile.caption ?? ""
        }
        Line {
            StarGrid.row: 1
            font.bold: true
            font.pixelSize: Theme.indicatorLabelStyle.fontSize
            text: tile.value ?? ""
        }
        Line {
            StarGrid.row: 2
            font.pixelSize: Theme.microSize
            text: tile.note ?? ""
            visible: text !== ""
        }
    }
}
