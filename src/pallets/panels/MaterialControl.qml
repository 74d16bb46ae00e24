import QtQuick
import Quorvel.Core
import Quorvel.Design

/// What a pallet carries, whether its packs are in order, and how full it is: one strip over the page's width.
StarGrid {
    id: panel

    property var context: undefined

    component Box: FrameBox {
        look: Theme.emptyFrameStyle
        padding: [8, 3]
    }
    component PictureBox: Box {
        id: box

        property var caption: undefined
        property var picture: undefined

        StackBox {
            spacing: 0

            CaptionLabel {
                StackBox.minimumWidth: 40
                horizontalAlignment: Text.AlignHCenter
                look: Theme.captionBoldLabelStyle
                text: box.caption
            }
            JexIcon {
                StackBox.expand: true
                iconSource: box.picture
                size: 26
            }
        }
    }

    columns: "*,auto,auto"
    padding: 2
    rows: "50"

    Box {
        StackBox {
            orientation: panel.width > 600 ? Qt.Horizontal : Qt.Vertical
            spacing: panel.width > 600 ? 6 : 0

            CaptionLabel {
                bold: true
                fontSize: Theme.microSize
                lines: 1
                objectName: "Material"
                text: panel.context?.Material
            }
            MaterialMnemonicControl {
                StackBox.expand: true
                context: panel.context
                isCompact: panel.width < 440
            }
        }
    }
    PictureBox {
        StarGrid.column: 1
        caption: AppResources.Pack_Status
        objectName: "imgPackStatus"
        picture: panel.context?.PackStatusImage
    }
    PictureBox {
        StarGrid.column: 2
        caption: AppResources.Full
        objectName: "imgPalletFullness"
        picture: panel.context?.PalletFullnessImage
    }
}
