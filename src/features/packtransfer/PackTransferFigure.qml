import QtQuick
import Quorvel.Design

/// A figure between its caption and a note, in a coloured box.
RoundBox {
    id: figure

    property string caption
    property string value
    property string note

    borderColor: Qt.darker(color, 1.25)
    borderWidth: 1
    padding: [4, 2]
    radius: 6

    StackBox {
        spacing: 0

        CaptionLabel { horizontalAlignment: Text.AlignHCenter; lines: 1; text: figure.caption; textColor: "black" }
        CaptionLabel {
            StackBox.expand: true
            bold: true
            fontSize: 22
            horizontalAlignment: Text.AlignHCenter
            text: figure.value || " "
            textColor: "black"
        }
        CaptionLabel {
            fontSize: 14
            horizontalAlignment: Text.AlignHCenter
            lines: 1
            text: figure.note
            textColor: "black"
            visible: figure.note !== ""
        }
    }
}
