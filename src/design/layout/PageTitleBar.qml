import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The bar over a page: the way back, the title, whether something is being done, and the status icons. What is placed in
/// it are the choices that hold for the whole page; on a narrow display they get a line of their own.
///
///     PageTitleBar {
///         page: root.page
///         title: root.vm.Title
///         busy: root.vm.IsBusy
///         ComboSelect { … }
///     }
StarGrid {
    id: bar

    property BaseContentPage page: null
    property var title: undefined
    property var busy: undefined
    property bool hasStatus: true
    /// Stand before the status icons.
    property alias actions: actionRow.data
    default property alias choices: choiceRow.data

    /// A handheld on its side has room for two choices beside the title, or three beside a short one, and little
    /// height to spare.
    readonly property bool hasFewChoices: choiceRow.implicitWidth < (titleLabel.implicitWidth < 190 ? 350 : 250)
    readonly property bool isWide: width >= (hasFewChoices ? 760 : 900)
    /// Or they would leave the title no room.
    readonly property bool hasActionsBelow: Theme.isCramped && actionRow.implicitWidth > 80
    property bool canGoBack: Navigator.rowCount() > 1

    signal scannerTapped

    color: Theme.primaryBackColor
    columns: isWide ? "auto,auto,auto,*,auto,auto" : "auto,*,auto,auto,auto,auto"
    padding: [10, 4]
    rowSpacing: choiceRow.visible ? 4 : 0
    spacing: 10

    IconButton {
        StarGrid.preferredHeight: Theme.touchHeight
        automationId: "btnBack"
        color: Theme.primaryTextColor
        iconSource: "back"
        visible: bar.canGoBack

        onClicked: Navigator.back()
    }
    CaptionLabel {
        id: titleLabel

        StarGrid.column: 1
        StarGrid.minimumHeight: Theme.touchHeight
        bold: true
        lines: 2
        look: Theme.titleLabelStyle
        text: bar.title
    }
    BusyDot {
        StarGrid.align: Qt.AlignCenter
        StarGrid.column: 2
        color: Theme.primaryTextColor
        running: bar.busy
        size: 24
    }
    StackBox {
        id: choiceRow

        StarGrid.column: bar.isWide ? 3 : 0
        StarGrid.columnSpan: bar.isWide ? 1 : 6
        StarGrid.row: bar.isWide ? 0 : 1
        orientation: Qt.Horizontal
        visible: children.length > 0
    }
    StackBox {
        id: actionRow

        StarGrid.column: bar.hasActionsBelow ? 0 : 4
        StarGrid.columnSpan: bar.hasActionsBelow ? 6 : 1
        StarGrid.row: bar.hasActionsBelow ? 2 : 0
        orientation: Qt.Horizontal
        spacing: 10
    }
    StatusIcons {
        StarGrid.column: 5
        page: bar.page
        visible: bar.hasStatus
        onScannerTapped: bar.scannerTapped()
    }
}
