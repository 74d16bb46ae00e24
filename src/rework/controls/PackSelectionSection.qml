import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework

/// The entries of a PackSelection. Its header lists the packs that were scanned, offers the errors after a refusal,
/// and takes back a pack that was scanned again. The page places PackSelectionPopups.
SectionPanel {
    id: panel

    required property PackSelection selection
    property string sequenceCaption: "Seq No."
    property string packCaption: "Pack No."

    /// The operator wants to see the packs that were scanned.
    signal viewRequested

    extras: [
        SectionButton {
            automationId: "imgError"
            iconSource: "eye"
            section: panel
            visible: panel.selection.ShowErrorIcon
            onClicked: panel.selection.CanShowErrorPopup = true
        },
        SectionButton {
            automationId: "imgPart"
            iconSource: "part"
            section: panel
            visible: panel.selection.ShowDuplicatePackIcon
            onClicked: panel.selection.PackMove_ClearedCommand(panel.selection.PackNo)
        },
        // The last one stays where it is when others appear: a tap that is meant for it takes no pack back.
        SectionButton {
            automationId: "imgSearch"
            iconSource: "search"
            section: panel
            onClicked: panel.viewRequested()
        }
    ]
    title: "Pack Selection"

    StarGrid {
        columns: "30*,70*"
        rowSpacing: 2

        CaptionLabel { text: panel.sequenceCaption }
        PackNumberEntry {
            StarGrid.row: 1
            automationId: "txtSeqNo"
            hasClearButton: true
            text: panel.selection.SeqNo
            onCompleted: text => panel.selection.PackNumber_CompletedCommand(text)
            onEdited: panel.selection.SeqNo = text
        }
        CaptionLabel { StarGrid.column: 1; text: panel.packCaption }
        PackNumberEntry {
            StarGrid.column: 1
            StarGrid.row: 1
            automationId: "txtPackNo"
            hasClearButton: true
            keepsFocus: true
            statusColor: panel.selection.ShowErrorIcon ? "red"
                : panel.selection.ShowDuplicatePackIcon ? "goldenrod" : undefined
            text: panel.selection.PackNo
            onCompleted: text => panel.selection.PackNumber_CompletedCommand(text)
            onEdited: {
                panel.selection.PackNo = text;
                // The icon takes back what stands here, and all packs where nothing does.
                panel.selection.ShowDuplicatePackIcon = false;
            }
        }
    }
}
