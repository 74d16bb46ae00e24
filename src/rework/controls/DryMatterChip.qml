import QtQuick
import Quorvel.Design

/// A pallet's dry matter for the header of a section: green where the other pallet has the same, else red.
RoundBox {
    id: chip

    required property var pallet
    required property bool isSame
    property alias automationId: label.automationId

    StackBox.align: Qt.AlignVCenter
    color: isSame ? "#e3f5e3" : "#fde8e8"
    padding: [8, 2]
    radius: 6
    visible: !!pallet?.DryMatter

    CaptionLabel {
        id: label

        bold: true
        text: chip.pallet?.DryMatter
        textColor: chip.isSame ? "green" : "red"
    }
}
