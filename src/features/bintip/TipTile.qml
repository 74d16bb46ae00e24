import QtQuick
import Quorvel.Design

/// A value that can be read from the forklift. It is as large as the tile has room for.
RoundBox {
    id: tile

    property alias caption: caption.text
    property alias value: value.text
    property alias automationId: value.objectName
    property alias footnote: footnote.text
    /// It stands out among the others.
    property bool isCount: false
    readonly property bool isLow: Window.height < Theme.lowHeight

    borderWidth: 1
    padding: [6, 4]
    radius: Theme.radius

    StackBox {
        spacing: 0

        CaptionLabel {
            id: caption

            fontSize: tile.isLow ? Theme.microSize : tile.isCount ? Theme.largeSize : Theme.mediumSize
            fontSizeMode: Text.HorizontalFit
            horizontalAlignment: Text.AlignHCenter
            lines: 1
        }
        Item {
            StackBox.expand: true
            implicitHeight: Math.max(44, 2 * caption.fontSize)

            PlainText {
                id: value

                anchors.fill: parent
                color: "black"
                elide: Text.ElideRight
                font.pixelSize: tile.isCount ? 100 : 50
                fontSizeMode: Text.Fit
                horizontalAlignment: Text.AlignHCenter
                minimumPixelSize: Theme.microSize
                verticalAlignment: Text.AlignVCenter
            }
        }
        CaptionLabel {
            id: footnote

            fontSize: caption.fontSize
            fontSizeMode: Text.HorizontalFit
            horizontalAlignment: Text.AlignHCenter
            lines: 1
            visible: Theme.isShown(text)
        }
    }
}
