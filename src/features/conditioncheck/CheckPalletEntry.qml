import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// The number of the checked pallet or of its donor, the way to its holds, and its material.
FormGrid {
    id: entry

    property alias automationId: field.automationId
    property alias holdsId: holds.automationId
    property alias number: field.text
    property alias material: strip.text

    signal edited(text: string)
    signal completed(text: string)
    signal holdsRequested

    columns: "20*,50*,30*"

    CaptionLabel { text: "Pallet" }
    PalletNumberEntry {
        id: field

        onCompleted: text => entry.completed(text)
        onEdited: entry.edited(text)
    }
    AppButton {
        id: holds

        look: Theme.secondaryButtonStyle
        text: "Holds"
        onClicked: entry.holdsRequested()
    }
    MaterialStrip {
        id: strip

        StarGrid.columnSpan: 3
    }
}
