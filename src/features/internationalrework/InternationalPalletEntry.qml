import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Pallets

/// A pallet's number, the way to its holds, and its material.
StackBox {
    id: root

    property alias entryId: entry.automationId
    property alias holdsId: holds.automationId
    property alias number: entry.text
    property alias material: strip.text

    signal edited
    signal completed(string text)
    signal holdsClicked

    StarGrid {
        columns: "20*,50*,30*"

        CaptionLabel { text: AppResources.Pallet }
        PalletNumberEntry {
            id: entry

            StarGrid.column: 1
            onCompleted: text => root.completed(text)
            onEdited: root.edited()
        }
        AppButton {
            id: holds

            StarGrid.column: 2
            look: Theme.secondaryButtonStyle
            text: AppResources.HOLDS
            onClicked: root.holdsClicked()
        }
    }
    MaterialStrip {
        id: strip
    }
}
