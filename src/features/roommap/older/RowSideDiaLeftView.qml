import QtQuick
import Quorvel.Features.Roommap

/// Wall and floor around a sample drawing: one box and one line.
WallAndFloor {
    Rectangle {
        clip: true
        color: "#00ffff"
        implicitHeight: 100

        Rectangle { border.color: "black"; height: 100; width: 100; x: 200; y: 200 }
        Rectangle {
            color: "black"
            height: 1
            rotation: 45
            transformOrigin: Item.TopLeft
            width: 100 * Math.SQRT2
            x: 400
            y: 200
        }
    }
}
