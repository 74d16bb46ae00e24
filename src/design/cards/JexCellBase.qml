import QtQuick
import Quorvel.Design

/// A heading over a larger value.
Column {
    id: cell

    property var heading: undefined
    property var value: undefined

    JexLabel {
        text: cell.heading
        width: parent.width
    }
    JexLabel {
        fontSize: 20
        text: cell.value
        width: parent.width
    }
}
