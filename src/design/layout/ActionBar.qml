import QtQuick
import Quorvel.Design

/// The last line of a page, a section or a popup: what gives up stands left, what goes on stands right, each as wide as
/// the other. Its buttons keep the colours of their looks, and are all bold and equally high.
StackBox {
    equal: true
    orientation: Qt.Horizontal
    padding: [10, 6]
    spacing: 10
}
