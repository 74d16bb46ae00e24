pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// A table of records. Rows come from the view model; columns are declared inside:
///
///     DataGrid {
///         rows: root.vm.Lines
///         selectionMode: DataGrid.Single
///         selectedItem: root.vm.SelectedLine
///         onSelected: row => root.vm.SelectedLine = row
///         GridColumn { header: "Bin"; field: "BinCode" }
///     }
GridBase {
    id: grid

    enum SelectionMode { None, Single, Multiple }

    /// What a swipe to the left offers for a row.
    property list<SwipeAction> swipeActions
    /// Shows the last row whenever the list has grown: for what is scanned item after item.
    property bool followsLast: false

    /// The operator pushed this row aside and sees its actions.
    signal swipeEnded(row: var)

    /// Brings the row to the top, or as far up as the last rows can go.
    function scrollToItem(row: var, animated = true): void {
        const place = grid.placeOf(row);
        if (place >= 0)
            scrollToPlace(place, animated);
    }

    function scrollToPlace(place: int, animated = true): void {
        const top = grid.boxOf(place).y - grid.headHeight;
        const lowest = Math.max(0, grid.content.height - view.height);
        scrolling.stop();
        scrolling.to = Math.min(top, lowest);
        if (animated)
            scrolling.start();
        else
            view.contentY = scrolling.to;
    }

    /// Scrolls just so far that the line is seen whole.
    function showPlace(place: int): void {
        const box = grid.boxOf(place);
        if (box.y < view.contentY + grid.headHeight)
            view.contentY = box.y - grid.headHeight;
        else if (box.y + box.height > view.contentY + view.height - grid.footHeight)
            view.contentY = box.y + box.height - view.height + grid.footHeight;
    }

    function closeSwipe(): void {
        grid.swipedPlace = -1;
        grid.swipeOffset = 0;
    }

    font.family: Theme.family
    font.pixelSize: Theme.bodySize
    rowHeight: Theme.gridRowHeight
    headerHeight: 30
    color: Theme.page
    ink: Theme.ink
    line: Theme.line
    accent: Theme.accent
    headerColor: Theme.inputFill
    headerInk: Theme.ink
    selectionColor: Theme.gridActiveRowColor
    selectionInk: "black"
    surface: view.contentItem
    view: Qt.rect(view.contentX, view.contentY, view.width, view.height)
    activeFocusOnTab: true

    Keys.onPressed: event => {
        const page = Math.max(1, Math.floor((view.height - grid.headHeight - grid.footHeight) / grid.rowHeight) - 1);
        const steps = {
            [Qt.Key_Up]: -1,
            [Qt.Key_Down]: 1,
            [Qt.Key_PageUp]: -page,
            [Qt.Key_PageDown]: page,
            [Qt.Key_Home]: -grid.count,
            [Qt.Key_End]: grid.count
        };
        if (event.key === Qt.Key_Space && grid.selectionMode === DataGrid.Multiple)
            return grid.chooseCurrent();
        const step = steps[event.key];
        event.accepted = step !== undefined;
        if (event.accepted)
            showPlace(grid.step(step));
    }

    onCountChanged: closeSwipe() // another row may come into its place
    // The count changes before there is room for a new row.
    onContentChanged: {
        if (followsLast && count > laidOut.count)
            showPlace(count - 1);
        laidOut.count = count;
    }

    entryCell: GridEntry {}

    data: [
        QtObject {
            id: laidOut

            property int count: 0
        },
        Rectangle {
            anchors.fill: parent
            color: grid.color
        },
        Flickable {
            id: view

            anchors.fill: parent
            contentWidth: grid.content.width
            contentHeight: grid.content.height
            interactive: !grid.fitContent || contentWidth > width
            flickableDirection: grid.swipeActions.length > 0 ? Flickable.VerticalFlick : Flickable.AutoFlickIfNeeded
            boundsBehavior: Flickable.StopAtBounds
            clip: true
            pixelAligned: true
            onContentHeightChanged: returnToBounds()
            // The on-screen keyboard takes its room from the list, not from the line that is typed into.
            onHeightChanged: {
                const place = grid.focusedPlace();
                if (place >= 0)
                    grid.showPlace(place);
            }

            T.ScrollBar.vertical: AppScrollBar {}
            T.ScrollBar.horizontal: AppScrollBar {}

            TapHandler {
                property bool held: false

                longPressThreshold: grid.usesHold() ? 0.8 : 2
                onPressedChanged: if (pressed) held = false
                onTapped: point => {
                    if (held)
                        return;
                    if (grid.swipedPlace >= 0)
                        return grid.closeSwipe();
                    grid.forceActiveFocus(Qt.MouseFocusReason);
                    grid.tap(point.position, point.scenePosition, point.pressTimestamp, point.timestamp);
                }
                onLongPressed: held = grid.hold(point.position)
            }

            DragHandler {
                id: swipe

                enabled: grid.swipeActions.length > 0 && !Covers.hide(grid)
                target: null
                yAxis.enabled: false
                onActiveChanged: {
                    if (active) {
                        grid.swipedPlace = grid.placeAt(centroid.pressPosition.y);
                        return;
                    }
                    const open = grid.swipedPlace >= 0 && grid.swipeOffset > actions.width / 2;
                    grid.swipeOffset = open ? actions.width : 0;
                    if (open)
                        grid.swipeEnded(grid.rowAt(grid.swipedPlace));
                    else
                        grid.swipedPlace = -1;
                }
                onActiveTranslationChanged: {
                    if (active && grid.swipedPlace >= 0)
                        grid.swipeOffset = Math.max(0, Math.min(actions.width, -activeTranslation.x));
                }
            }

            // Takes only presses on the edge between two headings.
            MouseArea {
                property int column: -1
                property real grip: 0

                z: 3
                x: view.contentX
                y: view.contentY
                width: view.width
                height: grid.headHeight
                enabled: grid.resizableColumns
                preventStealing: true
                onPressed: mouse => {
                    column = grid.columnEndingAt(x + mouse.x);
                    grip = mouse.x - grid.cellBox(-1, column).width;
                    mouse.accepted = column >= 0;
                }
                onPositionChanged: mouse => grid.resizeColumn(column, mouse.x - grip)
            }

            Row {
                id: actions

                readonly property rect place: grid.boxOf(grid.swipedPlace)

                z: 1
                enabled: grid.swipedPlace >= 0 // unseen, they still lie beside the grid
                opacity: grid.swipeOffset > 0 ? 1 : 0
                x: view.contentX + view.width - grid.swipeOffset
                y: place.y
                height: Math.max(1, place.height) // a row without height has no width either

                Repeater {
                    model: grid.swipeActions

                    T.AbstractButton {
                        id: action

                        required property SwipeAction modelData

                        width: Math.max(80, caption.implicitWidth + 20)
                        height: parent ? parent.height : 0
                        background: Rectangle {
                            color: action.down ? Qt.darker(action.modelData.color, 1.2) : action.modelData.color
                        }
                        onClicked: {
                            const row = grid.rowAt(grid.swipedPlace);
                            grid.closeSwipe();
                            Entries.press(grid, action.modelData.text, () => action.modelData.triggered(row));
                        }

                        Column {
                            anchors.centerIn: parent
                            width: parent.width

                            JexIcon {
                                anchors.horizontalCenter: parent.horizontalCenter
                                visible: !!iconSource
                                iconSource: action.modelData.icon
                                color: "white"
                                size: 20
                            }
                            PlainText {
                                id: caption

                                anchors.horizontalCenter: parent.horizontalCenter
                                color: "white"
                                font.pixelSize: Theme.captionSize
                                text: action.modelData.text
                            }
                        }
                    }
                }
            }

            NumberAnimation {
                id: scrolling

                target: view
                property: "contentY"
                duration: 250
                easing.type: Easing.OutCubic
            }
        },
        FocusRing {}
    ]
}
