import QtQuick
import Quorvel.Design
import Quorvel.Features.Consolidation

DialogCard {
    id: root

    required property MoveFruitDialog page

    dialog: page

    StackBox {
        orientation: Qt.Horizontal
        padding: 5
        spacing: 12

        StackBox {
            StackBox.align: Qt.AlignVCenter
            StackBox.expand: true
            spacing: 4

            CaptionLabel { automationId: "lblFromLine"; bold: true; text: root.page.FromLine }
            CaptionLabel { automationId: "lblAvailable"; text: root.page.Available }
        }
        StackBox {
            StackBox.align: Qt.AlignVCenter
            spacing: 4

            CaptionLabel { text: "Fruit pieces to move" }
            EntryField {
                StackBox.preferredWidth: 100
                automationId: "txtFruitToMove"
                hasClearButton: true
                numericKeyboard: true
                refusesScans: true
                text: root.page.FruitText
                onEdited: root.page.OnFruitTextChanged(text)
            }
        }
    }
}
