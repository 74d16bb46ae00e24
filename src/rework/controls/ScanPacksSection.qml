import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// The entries for a pack's sequence and number. Its header offers the reason for a refused pack, and takes one that
/// was scanned again off the list.
SectionPanel {
    id: section

    required property PackEntry entry
    readonly property bool isRefused: entry.LastPackStatus === PackEntry.Refused
    readonly property bool isAlreadyScanned: entry.LastPackStatus === PackEntry.AlreadyScanned

    extras: [
        IconButton {
            automationId: "btnShowPackError"
            color: "white"
            iconSource: "eye.png"
            visible: section.isRefused
            onClicked: section.entry.ShowPackErrorMessage()
        },
        IconButton {
            automationId: "btnRemovePackFromScanList"
            color: "white"
            iconSource: "delete.png"
            visible: section.isAlreadyScanned
            onClicked: section.entry.takeOffRequested()
        }
    ]
    title: "Scan Packs"

    StarGrid {
        columns: "auto,*,auto,2.4*"

        CaptionLabel { text: "Seq." }
        EntryField {
            StarGrid.column: 1
            automationId: "txtSequence"
            numericKeyboard: true
            placeholder: "Seq.No"
            text: section.entry.Sequence
            onCompleted: text => section.entry.entered(text)
            onEdited: section.entry.Sequence = text
        }
        CaptionLabel { StarGrid.column: 2; text: "Pack:" }
        EntryField {
            StarGrid.column: 3
            automationId: "txtPackNumber"
            numericKeyboard: true
            placeholder: "Enter Pack Number"
            statusColor: section.isRefused ? "red" : section.isAlreadyScanned ? "goldenrod" : undefined
            text: section.entry.PackNo
            onCompleted: text => section.entry.entered(text)
            onEdited: section.entry.PackNo = text
        }
    }
}
