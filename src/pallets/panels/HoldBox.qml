import QtQuick
import Quorvel.Design

/// The holds of one kind. It is filled while there are any, so that a held pallet is seen from afar.
RoundBox {
    id: box

    property var caption: undefined
    property var holds: undefined
    readonly property bool isHeld: (holds ?? "").trim() !== ""
    readonly property color holdColor: "#597eaa"

    borderColor: holdColor
    borderWidth: 1
    color: isHeld ? holdColor : "transparent"
    padding: 6
    radius: Theme.defaultBorderGroupStyle.radius

    StackBox {
        spacing: 0

        CaptionLabel {
            text: box.caption
            textColor: box.isHeld ? "white" : Theme.mutedInk
        }
        CaptionLabel {
            StackBox.minimumHeight: 24
            bold: true
            fontSize: Theme.subtitleSize
            text: box.holds
            textColor: "white"
        }
    }
}
