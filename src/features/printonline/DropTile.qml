import QtQuick
import Quorvel.Core
import Quorvel.Design

/// One value that is read from some steps away: as large as `valueSize`, where that fits.
RoundBox {
    id: tile

    property string caption: ""
    property string value: ""
    property int valueSize: 50
    property color ground: "transparent"
    /// Without one it is what reads best on the ground.
    property color ink: "transparent"
    readonly property color shownInk: ink.a ? ink : ground.a ? Convert.IdealTextColor(ground) : palette.windowText

    borderColor: Theme.line
    borderWidth: 1
    color: ground
    padding: 4
    radius: Theme.radius

    StackBox {
        spacing: 0

        CaptionLabel {
            fontSize: tile.valueSize > 100 ? Theme.titleSize : Theme.microSize
            horizontalAlignment: Text.AlignHCenter
            lines: 1
            text: tile.caption
            textColor: tile.shownInk
            visible: tile.caption !== ""
        }
        Item {
            StackBox.expand: true
            implicitHeight: 44

            PlainText {
                anchors.fill: parent
                color: tile.shownInk
                font.bold: true
                font.pixelSize: tile.valueSize
                fontSizeMode: Text.Fit
                horizontalAlignment: Text.AlignHCenter
                text: tile.value
                verticalAlignment: Text.AlignVCenter
            }
        }
    }
}
