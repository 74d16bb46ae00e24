import QtQuick
import Quorvel.Design

/// A row of buttons among the settings of a card, each as wide as the others.
StackBox {
    equal: true
    orientation: Qt.Horizontal
    padding: [4, 6]
    spacing: 10
}
