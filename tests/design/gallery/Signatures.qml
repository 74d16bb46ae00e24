import QtQuick
import Quorvel.Design

Rectangle {
    id: root

    readonly property var drawn: [
        [Qt.point(20, 120), Qt.point(50, 40), Qt.point(70, 150), Qt.point(100, 90), Qt.point(125, 135), Qt.point(160, 95)],
        [Qt.point(150, 60), Qt.point(200, 140), Qt.point(240, 70), Qt.point(300, 110)]
    ]

    color: Theme.page

    Column {
        spacing: Theme.padding
        width: Math.min(parent.width - 20, 600)
        x: 10
        y: 10

        CaptionLabel { text: "Signed, to be signed by someone, and nobody yet" }
        SignatureCanvas {
            signature.strokes: root.drawn
            width: parent.width
        }
        SignatureCanvas {
            signer: "Mia Tane"
            width: parent.width
        }
        SignatureCanvas {
            width: parent.width
        }
        CaptionLabel { text: "To sign in" }
        SignaturePad {
            signature.strokes: root.drawn
            width: parent.width
        }
    }
}
