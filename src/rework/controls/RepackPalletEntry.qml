import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// The entry of a pallet's number above its material. What is written inside stands beside the entry.
StackBox {
    id: entry

    default property alias buttons: buttonRow.data
    property alias automationId: field.automationId
    property alias number: field.text
    property alias submits: field.submits
    property alias material: strip.text
    /// Switches the entry alone: the material stays as readable as it was.
    property alias isOpen: field.enabled

    signal edited(text: string)
    signal completed(text: string)

    data: [
        StackBox {
            orientation: Qt.Horizontal

            CaptionLabel { text: "Pallet:" }
            PalletNumberEntry {
                id: field

                StackBox.expand: true
                placeholder: "Enter Pallet"
                onCompleted: text => entry.completed(text)
                onEdited: entry.edited(text)
            }
            StackBox {
                id: buttonRow

                orientation: Qt.Horizontal
                visible: children.length > 0
            }
        },
        MaterialStrip { id: strip }
    ]
}
