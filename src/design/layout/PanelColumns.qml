pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// The panels of a page side by side. A display that is too narrow for that shows one at a time: the one
/// in which the work goes on, or the one that the operator chooses by its title.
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
    property int shown: working
    readonly property bool isNarrow: width < titles.length * 340
    /// What the panels are drawn for. On a lower display, such as a handheld on its side, they scroll.
    readonly property int fullHeight: 600
    readonly property bool isLow: Window.height < fullHeight

    padding: 4
    spacing: 4
    onWorkingChanged: shown = working

    SegmentBar {
        automationId: "segPanels"
        segmentWidth: (root.width - 12) / root.titles.length
        selectedIndex: root.shown
        texts: root.titles
        visible: root.isNarrow
        onEdited: root.shown = selectedIndex
    }
    ScrollColumn {
        StackBox.expand: true
        interactive: contentHeight > height

        StarGrid {
            id: grid

            StackBox.expand: true
            StackBox.preferredHeight: root.isLow ? Math.min(implicitHeight, root.fullHeight) : 0
            columnSpacing: root.isNarrow ? 0 : 4
            columns: root.titles.map((title, index) =>
                !root.isNarrow || index === root.shown ? `${root.shares[index] ?? 1}*` : "0").join()
            rows: "*"
        }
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
