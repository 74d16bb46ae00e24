import QtQuick
import Quorvel.Design

/// What a flow prints for its destination pallet. The settings of a flow differ only in their beginning:
///
///     PrintSwitches { flow: "Repack"; baseLabel: "AutoPrintBaseLabelOnNewDestination" }
StackBox {
    id: switches

    /// Where the three documents of a full pallet stand. With OwnCard the others have one too; else all go into a card.
    enum Documents { OwnCard, UnderHeading, DirectlyBelow }

    required property string flow
    /// Its setting, where the flow has one.
    property string baseLabel: ""
    property int documents: PrintSwitches.DirectlyBelow
    /// The automation ids begin with this and go on like the settings, but for the two that follow.
    property string idPrefix: "sw" + flow
    property string baseLabelId: "swAutoPrintBaseLabelOnNewDestination"
    property string growerSummaryId: idPrefix + "AutoPrintOnFullDestinationGrowerSummary"

    readonly property bool hasCards: documents === PrintSwitches.OwnCard
    readonly property string documentsTitle: "Automatically print on Full Destination"
    readonly property var generalRows: {
        const selective = rowOf("SelectivePrintOnFullDestination", "Selective Print On Full Destination");
        const base = { name: baseLabel, id: baseLabelId, text: "Auto Print Base Label On New Destination" };
        return baseLabel ? [selective, base] : [selective];
    }
    readonly property var documentRows: [
        rowOf("AutoPrintOnFullDestinationPalletCard", "Pallet Card"),
        rowOf("AutoPrintOnFullDestinationCornerBoard", "Corner Board"),
        rowOf("AutoPrintOnFullDestinationGrowerSummary", "Grower Summary", growerSummaryId)
    ]

    function rowOf(ending: string, text: string, id = idPrefix + ending): var {
        return { name: flow + ending, id, text };
    }

    spacing: hasCards ? 12 : 0

    SettingsCard {
        title: "Print Settings"
        visible: switches.hasCards

        SettingSwitches { model: switches.hasCards ? switches.generalRows : [] }
    }
    SettingsCard {
        title: switches.documentsTitle
        visible: switches.hasCards

        SettingSwitches { model: switches.hasCards ? switches.documentRows : [] }
    }
    SettingSwitches { model: switches.hasCards ? [] : switches.generalRows }
    SettingSeparator { visible: switches.documents === PrintSwitches.UnderHeading }
    SettingHeading { text: switches.documentsTitle; visible: switches.documents === PrintSwitches.UnderHeading }
    SettingSwitches { model: switches.hasCards ? [] : switches.documentRows }
}
