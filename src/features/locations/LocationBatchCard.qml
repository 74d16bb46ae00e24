import QtQuick
import Quorvel.Design

/// One move that waits: what went where and when, how often it was refused, and what the server said.
StarGrid {
    id: card

    property var row: undefined

    component Part: StackBox {
        id: part

        property string caption
        property var value: undefined

        spacing: 0

        CaptionLabel {
            look: Theme.captionBoldLabelStyle
            text: part.caption
        }
        CaptionLabel {
            bold: true
            lines: 1
            text: part.value
        }
    }

    columns: "56,*"
    spacing: 6

    StackBox {
        StarGrid.rowSpan: 2
        spacing: 2

        JexIcon {
            StackBox.align: Qt.AlignHCenter
            iconSource: card.row?.LocImagePath
            size: 32
        }
        BoundText {
            format: "Err:{0:n0}"
            horizontalAlignment: Text.AlignHCenter
            values: [card.row?.RetryAttempts]
        }
    }
    StackBox {
        StarGrid.column: 1
        orientation: Qt.Horizontal

        StackBox {
            StackBox.expand: true
            spacing: 0

            CaptionLabel {
                look: Theme.captionBoldLabelStyle
                text: "Item"
            }
            CaptionLabel {
                automationId: "lblItem"
                bold: true
                fontSize: Theme.subtitleSize
                text: card.row?.ItemNumber
            }
        }
        StackBox {
            spacing: 0

            CaptionLabel {
                look: Theme.captionBoldLabelStyle
                text: "Date/Time"
            }
            BoundText {
                format: "{0:dd/MM/yyyy hh:mm:ss tt}"
                values: [card.row?.LocationDateTime]
            }
        }
    }
    StarGrid {
        StarGrid.column: 1
        StarGrid.row: 1
        columns: "*,*,*,*"

        Part { caption: "Room"; value: card.row?.Room }
        Part { StarGrid.column: 1; caption: "Row"; value: card.row?.Row }
        Part { StarGrid.column: 2; caption: "Column"; value: card.row?.LocColumn }
        Part { StarGrid.column: 3; caption: "Level"; value: card.row?.Height }
    }
    BoundText {
        StarGrid.columnSpan: 2
        StarGrid.row: 2
        automationId: "lblError"
        backgroundColor: "#00ffff"
        format: "Error: {0}"
        sidePadding: 6
        textColor: "black"
        values: [card.row?.ProcessingError]
        visible: (card.row?.ProcessingError ?? "").trim() !== ""
    }
    BoundText {
        StarGrid.columnSpan: 2
        StarGrid.row: 3
        automationId: "lblWaitsFor"
        format: "It is sent when this device works for {0} again."
        values: [card.row?.WaitsFor]
        visible: !!card.row?.WaitsFor
    }
}
