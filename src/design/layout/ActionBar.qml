import QtQuick
import Quorvel.Design

/// The last line of a work page: what gives up stands left, what goes on stands right, each as wide as the other.
StackBox {
    equal: true
    orientation: Qt.Horizontal
    padding: [10, 6]
    spacing: 10
}
