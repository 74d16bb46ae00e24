import QtQuick
import Quorvel.Design

/// A figure under its caption, on a light ground in both themes.
FrameBox {
    id: box

    property var caption: undefined
    property var value: undefined
    /// Small words beside the figure.
    property string note: ""
    property color ink: "black"
    /// Of the figure.
    property string automationId: ""

    signal tapped

    look: Theme.defaultBorderGroupStyle
    padding: [6, 2]

    StackBox {
        spacing: 0

        CaptionLabel {
            bold: true
            fontSize: Theme.captionSize
            lines: 1
            text: box.caption
            textColor: "black"
        }
        StackBox {
            orientation: Qt.Horizontal
            spacing: 2

            CaptionLabel {
                StackBox.expand: true
                automationId: box.automationId
                bold: true
                fontSize: Theme.mediumSize
                horizontalAlignment: Text.AlignHCenter
                text: box.value
                textColor: box.ink
            }
            CaptionLabel {
                fontSize: Theme.captionSize
                lines: 1
                text: box.note
                textColor: "black"
                visible: box.note !== ""
            }
        }
    }
    TapHandler {
        onTapped: box.tapped()
    }
}
