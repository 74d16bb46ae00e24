import QtQuick
import Quorvel.Design

/// A titled part of a page, which shows by its colours whether the operator can work in it. What is placed in it
/// is stacked; what is to fill it, such as a grid, says `StackBox.expand: true`.
///
///     SectionPanel {
///         title: "PALLET DETAILS"
///         active: root.vm.IsPalletDetailsEnabled
///         extras: [IconButton { iconSource: "delete.png" }]
///         StackBox { … }
///     }
RoundBox {
    id: panel

    enum Collapse {
        Never,
        PortraitOnly,
        Free
    }

    default property alias content: body.data
    property alias bodySpacing: body.spacing
    /// Stand at the right end of the header.
    property alias extras: extraRow.data
    property var title: undefined
    /// The section's own flag. Without one it is on.
    property var active: undefined
    /// Looks as if it were off, and can be used all the same: the work has gone on to other sections.
    property bool dimmed: false
    /// Each wins over the colour that follows from `active`.
    property var headerColor: undefined
    property var titleColor: undefined
    property var bodyColor: undefined
    property LabelStyle titleLook: Theme.defaultBoldLabelStyle
    property var bodyPadding: 6
    property int collapse: SectionPanel.Never
    property bool expanded: true
    property bool hasIcon: collapse === SectionPanel.Free
    property bool isLandscape: Window.width > Window.height
    property string automationId: ""

    readonly property bool isActive: active ?? true
    readonly property bool isLit: isActive && !dimmed
    /// What can be read on the header, for its `extras`.
    readonly property color headerInk: isLit ? "white" : Theme.ink

    /// A handler may set `change.cancel` to keep the panel as it is.
    signal collapsing(change: var)
    signal headerTapped

    function toggle() {
        if (collapse === SectionPanel.Never || (collapse === SectionPanel.PortraitOnly && isLandscape))
            return;
        const change = { cancel: false };
        if (expanded)
            collapsing(change);
        if (!change.cancel)
            expanded = !expanded;
    }

    objectName: automationId

    StackBox {
        spacing: 0

        RoundBox {
            borderColor: Theme.line
            borderWidth: 1
            color: panel.headerColor ?? (panel.isLit ? Theme.accent : Theme.restingSectionHeader)
            padding: [10, 4]
            radius: panel.expanded ? [6, 6, 0, 0] : 6

            StackBox {
                orientation: Qt.Horizontal

                CaptionLabel {
                    StackBox.expand: true
                    StackBox.minimumHeight: 28
                    look: panel.titleLook
                    text: panel.title
                    textColor: panel.titleColor ?? (panel.headerColor ? undefined : panel.headerInk)
                }
                StackBox {
                    id: extraRow

                    orientation: Qt.Horizontal
                }
                JexIcon {
                    color: panel.headerInk
                    iconSource: "arrow_down"
                    rotation: panel.expanded ? 180 : 0
                    size: 18
                    visible: panel.hasIcon
                }
            }

            SecondTapGuard { shows: panel.expanded }
            TapHandler {
                onTapped: {
                    panel.toggle();
                    panel.headerTapped();
                }
            }
        }
        RoundBox {
            StackBox.expand: true
            borderColor: Theme.line
            borderWidth: [1, 0, 1, 1]
            color: panel.bodyColor ?? (panel.isLit ? Theme.activeSectionFill : Theme.restingSectionFill)
            enabled: panel.isActive
            padding: panel.bodyPadding
            radius: [0, 0, 6, 6]
            visible: panel.expanded

            StackBox {
                id: body
            }
        }
    }
}
