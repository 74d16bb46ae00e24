import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Donorrepack

/// The section of a step that takes packs: its `choices`, then how many were entered. Its header lists them.
SectionPanel {
    id: panel

    required property DonorRepackViewModel vm
    required property EnteredPacks packs
    /// Ends the automation ids of its grid and its tile.
    required property string name
    required property string listId
    /// What is worked on, where the page doesn't show it beside this.
    property string palletNumber
    property alias caption: tally.caption
    property alias choices: choicesBox.data

    extras: [
        CaptionLabel {
            text: panel.palletNumber
            textColor: panel.headerInk
            visible: text !== ""
        },
        SectionButton {
            automationId: panel.listId
            iconSource: "info.png"
            section: panel
            onClicked: panel.vm.OnShowValidatePallets()
        }
    ]

    StackBox {
        id: choicesBox

        visible: children.length > 0
    }
    PackTally {
        id: tally

        active: panel.isActive
        entry: panel.vm.Packs
        gridId: `grid${panel.name}`
        lines: panel.packs.Summary
        progress: `${panel.packs.Count} of ${panel.packs.Total}`
        sortable: true
        tileId: `tile${panel.name}`
    }
    SegmentedProgress {
        progress: panel.packs.Total > 0 ? 100 * panel.packs.Count / panel.packs.Total : 0
        segments: panel.packs.Total
        visible: panel.vm.IsProgressBarVisible
    }
}
