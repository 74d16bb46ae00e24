pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// The panels of a page side by side. A display that is too narrow for that shows one at a time: the one
/// in which the work goes on, or the one that the operator chooses by its title, until the next scan. Each gets the
/// height that there is: what may need more stands in a ScrollColumn, and the panel's buttons below that.
///
///     PanelColumns {
///         titles: ["Source", "Destination"]
///         working: root.vm.HasSource ? 1 : 0
///         SourcePanel {}
///         DestinationPanel { StarGrid.column: 1 }
///     }
StackBox {
    id: root

    default property alias panels: grid.data
    required property var titles
    /// Of the width, such as [35, 35, 30]. Without them the panels are equally wide.
    property var shares: []
    property int working: 0
    /// Where the operator sees what became of a scan.
    property int scanned: working
    property int shown: working
    /// The least that a panel needs beside the others.
    property int panelWidth: 340
    readonly property bool isNarrow: width < titles.length * panelWidth
    readonly property WorkScreen screen: {
        let item = parent;
        while (item && !(item instanceof WorkScreen))
            item = item.parent;
        return item as WorkScreen;
    }

    padding: 4
    spacing: 4
    onWorkingChanged: shown = working

    Connections {
        function onScanTaken() { root.shown = root.scanned; }
        target: root.screen?.page.viewModel ?? null
    }
    SecondTapGuard { shows: root.isNarrow ? root.shown : -1 }
    SegmentBar {
        automationId: "segPanels"
        segmentWidth: (root.width - 12) / root.titles.length
        selectedIndex: root.shown
        texts: root.titles
        visible: root.isNarrow
        onEdited: root.shown = selectedIndex
    }
    StarGrid {
        id: grid

        Ground.showsInTurn: root.isNarrow
        StackBox.expand: true
        StackBox.preferredHeight: 0
        columnSpacing: root.isNarrow ? 0 : 4
        columns: root.titles.map((title, index) =>
            !root.isNarrow || index === root.shown ? `${root.shares[index] ?? 1}*` : "0").join()
        rows: "*"
    }
    Instantiator {
        model: root.titles.length

        Binding {
            required property int index

            property: "visible"
            target: grid.children[index]
            value: !root.isNarrow || index === root.shown
        }
    }
}
