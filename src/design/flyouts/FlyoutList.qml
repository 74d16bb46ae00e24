import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Design

/// The rows of a flyout: as high as they need, at most `mostHeight`, and less where the card has no room for them. It opens
/// with the chosen row in its middle.
ListView {
    id: list

    property int chosenRow: -1
    property real mostHeight: Infinity
    property bool isPlaced: false

    // No binding: more height shows more rows, which may turn out higher than was guessed.
    function measure(): void {
        implicitHeight = Math.min(contentHeight, mostHeight);
    }
    function place(): void {
        if (isPlaced || height <= 0 || count <= chosenRow)
            return;
        isPlaced = true;
        positionViewAtIndex(chosenRow, ListView.Center);
    }

    ScrollBar.vertical: ScrollBar {
        policy: list.contentHeight > list.height ? ScrollBar.AlwaysOn : ScrollBar.AlwaysOff
    }
    StackBox.expand: true
    boundsBehavior: Flickable.StopAtBounds
    clip: true

    onContentHeightChanged: measure()
    onHeightChanged: place()
    onMostHeightChanged: measure()
}
