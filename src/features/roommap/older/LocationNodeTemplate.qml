import QtQuick
import Quorvel.Design

/// One location as a card of its own. What is placed in it lies over its body.
StackBox {
    id: card

    /// A CSLocation.
    required property var location
    property bool showsSelection: false
    default property alias marks: body.data

    component Mark: CaptionLabel {
        anchors.margins: 6
        bold: true
        fontSize: Theme.smallSize
        textColor: "black"
    }

    color: location.IsHighLighted ? "magenta" : "transparent"
    height: 145
    padding: 4
    spacing: -1
    width: 160

    data: [
        RoundBox {
            StackBox.minimumHeight: 30
            borderColor: "darkgray"
            borderWidth: 1
            color: card.location.HeaderColor
            radius: [10, 10, 0, 0]

            StackBox {
                orientation: Qt.Horizontal

                CaptionLabel {
                    StackBox.expand: true
                    bold: true
                    fontSize: Theme.smallSize
                    horizontalAlignment: Text.AlignHCenter
                    lines: 1
                    text: card.location.PalletNo
                    textColor: "black"
                }
                JexIcon { iconSource: "full.png"; visible: card.showsSelection && card.location.IsSelected }
            }
        },
        Rectangle {
            id: body

            StackBox.expand: true
            border.color: "darkgray"
            color: card.location.MainBackColor

            Mark {
                anchors.centerIn: parent
                backgroundColor: card.location.FirstPallet.FruitSizeBackColor
                border.color: "darkgray"
                sidePadding: 10
                text: card.location.FirstPallet.FruitSize
                textColor: card.location.FirstPallet.FruitSizeTextColor
                visible: card.location.HasPallet
            }
            Mark { anchors.bottom: parent.bottom; anchors.left: parent.left; text: card.location.FirstPallet.PackCode }
            Mark {
                anchors.bottom: parent.bottom
                anchors.right: parent.right
                text: card.location.FirstPallet.LoadoutPriority
            }
        }
    ]
}
