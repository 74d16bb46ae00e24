import QtQuick
import Quorvel.Design

/// How far the work on a pallet has come, beside the number of packs that wait to be saved.
StackBox {
    id: tiles

    property string percentage
    /// "35 of 80".
    property string progress
    property int scanned

    component Figure: CaptionLabel {
        StackBox.expand: true
        bold: true
        fontSize: 32
        horizontalAlignment: Text.AlignHCenter
        textColor: "black"
    }
    component Words: CaptionLabel {
        horizontalAlignment: Text.AlignHCenter
        look: Theme.defaultBoldLabelStyle
        textColor: "black"
    }

    equal: true
    orientation: Qt.Horizontal

    RoundBox {
        color: "lightblue"
        padding: 4
        radius: 6

        StackBox {
            spacing: 0

            Figure { automationId: "lblPackProgressPercentage"; text: tiles.percentage }
            Words { automationId: "lblPackProgress"; text: tiles.progress }
        }
    }
    RoundBox {
        color: "orange"
        padding: 4
        radius: 6

        StackBox {
            spacing: 0

            Words { text: "Packs Scanned" }
            Figure { automationId: "lblPackScanned"; text: String(tiles.scanned) }
        }
    }
}
