import QtQuick
import Quorvel.Design

/// A value that can be read from the forklift. It is as large as the tile has room for.
RoundBox {
    id: tile

    property alias caption: caption.text
    property alias value: value.text
    property alias automationId: value.objectName
    property alias footnote: footnote.text
    property int largestSize: 50

    borderWidth: 1
    padding: [6, 4]
    radius: Theme.radius

    StackBox {
        spacing: 0

        CaptionLabel {
            id: caption

            fontSize: Theme.microSize
            horizontalAlignment: Text.AlignHCenter
            lines: 1
        }
        Item {
            StackBox.expand: true
            implicitHeight: 44

            PlainText {
                id: value

                anchors.fill: parent
                color: "black"
                elide: Text.ElideRight
                font.pixelSize: tile.largestSize
                fontSizeMode: Text.Fit
                horizontalAlignment: Text.AlignHCenter
                minimumPixelSize: Theme.microSize
                verticalAlignment: Text.AlignVCenter
            }
        }
        CaptionLabel {
            id: footnote

            fontSize: Theme.microSize
            horizontalAlignment: Text.AlignHCenter
            lines: 1
            visible: Theme.isShown(text)
        }
    }
}
