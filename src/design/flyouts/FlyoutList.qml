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
    implicitHeight: Math.min(contentHeight, mostHeight)

    onHeightChanged: place()
}
