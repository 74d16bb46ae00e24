import QtQuick
import Quorvel.Design

/// Indicator tiles of one width, side by side.
StackBox {
    equal: true
    orientation: Qt.Horizontal
    spacing: 4
}
