import QtQuick
import Quorvel.Design

/// A value under its caption in a box.
RoundBox {
    id: tile

    property var caption: undefined
    property var value: undefined
    property var backColor: undefined
    property var valueColor: undefined
    property var valueSize: undefined
    property int valueHeight: 26
    property LabelStyle valueLook: Theme.gridHeaderLabelStyle
    property string automationId: ""

    borderColor: Theme.line
    borderWidth: 1
    color: backColor ?? "transparent"
    objectName: automationId
    padding: [4, 2]
    radius: 6

    StackBox {
        spacing: 0

        CaptionLabel {
            horizontalAlignment: Text.AlignHCenter
            lines: 1
            look: Theme.captionLabelStyle
            text: tile.caption
            textColor: tile.backColor ? tile.palette.windowText : undefined
            visible: Theme.isShown(tile.caption)
        }
        CaptionLabel {
            StackBox.expand: true
            StackBox.minimumHeight: tile.valueHeight
            fontSize: tile.valueSize
            // A number or a word or two shrink rather than break; a sentence wraps.
            fontSizeMode: String(tile.value).length <= 20 ? Text.HorizontalFit : Text.FixedSize
            horizontalAlignment: Text.AlignHCenter
            look: tile.valueLook
            text: tile.value
            textColor: tile.valueColor
        }
    }
}
