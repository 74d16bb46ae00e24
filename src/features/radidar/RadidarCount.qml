import QtQuick
import Quorvel.Design

/// A large figure under its caption.
StackBox {
    id: count

    property alias automationId: figure.automationId
    property alias caption: label.text
    property alias value: figure.text
    property alias fill: box.color

    spacing: 2

    CaptionLabel {
        id: label

        horizontalAlignment: Text.AlignHCenter
    }
    RoundBox {
        id: box

        StackBox.expand: true
        StackBox.minimumHeight: 80
        borderColor: Theme.line
        borderWidth: 2
        color: "#c9fad3"
        radius: Theme.radius

        CaptionLabel {
            id: figure

            bold: true
            fontSize: 40
            horizontalAlignment: Text.AlignHCenter
            lines: 1
            textColor: "black"
        }
    }
}
