import QtQuick
import Quorvel.Design

/// A heading over a larger value.
StackBox {
    id: cell

    property var heading: undefined
    property var value: undefined

    spacing: 0

    JexLabel {
        text: cell.heading
    }
    JexLabel {
        fontSize: 20
        text: cell.value
    }
}
