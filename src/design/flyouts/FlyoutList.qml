import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// The rows of a flyout: as high as they need, at most `mostHeight`, and less where the card has no room for them. It
/// opens with the chosen row in its middle, from where the arrow keys go on.
ListView {
    id: list

    property int chosenRow: -1
    property real mostHeight: Infinity
    property bool isPlaced: false

    // No binding: more height shows more rows, which may turn out higher than was guessed.
    function measure(): void {
        implicitHeight = Math.min(contentHeight, mostHeight);
    }

    T.ScrollBar.vertical: AppScrollBar {}
    StackBox.expand: true
    activeFocusOnTab: true
    boundsBehavior: Flickable.StopAtBounds
    clip: true
    focus: true
    highlightMoveDuration: 0
    highlightResizeDuration: 0

    onContentHeightChanged: measure()
    onCountChanged: placer.restart()
    onHeightChanged: placer.restart()
    onMostHeightChanged: measure()

    Timer {
        id: placer

        interval: 0 // the layout has settled by then
        onTriggered: {
            if (list.isPlaced || list.height <= 0 || list.count === 0)
                return;
            list.isPlaced = true;
            list.currentIndex = Math.max(0, list.chosenRow);
            list.positionViewAtIndex(list.chosenRow, ListView.Center);
        }
    }
}
