import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

/// A demo whose controls stand one below the other, and scroll.
DemoPage {
    id: frame

    default property alias controls: column.content
    property alias spacing: column.spacing
    /// On a wide display the column stands in the middle.
    property real columnWidth: Infinity

    ScrollColumn {
        id: column

        anchors.horizontalCenter: parent.horizontalCenter
        height: parent.height
        padding: [0, 0, 12, 20]
        spacing: 10
        width: Math.min(parent.width, frame.columnWidth)
    }
}
