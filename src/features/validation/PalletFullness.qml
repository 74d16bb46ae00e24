import QtQuick
import Quorvel.Design

/// A pallet's packs in the header of a section: how many of how many, and whether that is full.
StackBox {
    id: fullness

    required property string count
    required property string image

    orientation: Qt.Horizontal

    CaptionLabel { bold: true; text: fullness.count; textColor: "white" }
    RoundBox {
        color: "white"
        padding: 2
        radius: 6
        visible: fullness.image !== ""

        JexIcon { iconSource: fullness.image; ink: undefined; size: 24 }
    }
}
