import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework

/// The entries for a pack's sequence and number. Its header offers the reason for a refused pack, and takes one that
/// was scanned again off the list.
SectionPanel {
    id: panel

    required property PackEntry entry
    /// Whose packs they are, where the page doesn't show it beside them.
    property string palletNumber
    property alias sequenceId: sequence.automationId
    property alias packNumberId: packNumber.automationId
    property string takeOffId: "btnRemovePackFromScanList"
    property string sequenceCaption: "Seq."
    property string packCaption: "Pack:"
    /// The entry that was typed into stays open for the next pack.
    property alias keepsFocus: sequence.keepsFocus
    readonly property bool isRefused: entry.LastPackStatus === PackEntry.Refused
    readonly property bool isAlreadyScanned: entry.LastPackStatus === PackEntry.AlreadyScanned

    extras: [
        CaptionLabel {
            text: panel.palletNumber
            textColor: panel.headerInk
            visible: text !== ""
        },
        SectionButton {
            automationId: "btnShowPackError"
            enabled: true // the last pack may have been refused since the section is closed
            iconSource: "eye.png"
            section: panel
            visible: panel.isRefused
            onClicked: panel.entry.ShowPackErrorMessage()
        },
        SectionButton {
            automationId: panel.takeOffId
            iconSource: "delete.png"
            section: panel
            visible: panel.isAlreadyScanned
            onClicked: panel.entry.takeOffRequested()
        }
    ]
    title: "Scan Packs"

    StarGrid {
        columns: "auto,*,auto,2.4*"

        CaptionLabel { text: panel.sequenceCaption }
        PackNumberEntry {
            id: sequence

            StarGrid.column: 1
            automationId: "txtSequence"
            placeholder: "Seq.No"
            text: panel.entry.Sequence
            onCompleted: text => panel.entry.entered(text)
            onEdited: panel.entry.Sequence = text
        }
        CaptionLabel { StarGrid.column: 2; text: panel.packCaption }
        PackNumberEntry {
            id: packNumber

            StarGrid.column: 3
            automationId: "txtPackNumber"
            keepsFocus: panel.keepsFocus
            placeholder: "Enter Pack Number"
            statusColor: panel.isRefused ? "red" : panel.isAlreadyScanned ? "goldenrod" : undefined
            text: panel.entry.PackNo
            onCompleted: text => panel.entry.entered(text)
            onEdited: panel.entry.PackNo = text
        }
    }
}
