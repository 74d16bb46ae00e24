import QtQuick
import Quorvel.Features.Roommap

/// A row from the side as a grid of cards that scrolls both ways.
WallAndFloor {
    property alias cells: grid.data
    property alias columnCount: grid.columns

    Flickable {
        clip: true
        contentHeight: grid.height
        contentWidth: grid.width
        implicitHeight: 100

        Rectangle { anchors.fill: grid; color: "aliceblue" }
        Grid { id: grid; spacing: 2 }
    }
}
