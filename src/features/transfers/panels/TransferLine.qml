import QtQuick
import Quorvel.Design

/// A caption and, side by side behind it, its inputs.
StarGrid {
    property alias caption: label.text
    default property alias inputs: row.data

    columns: "34*,66*"

    CaptionLabel { id: label }
    StackBox {
        id: row

        StarGrid.column: 1
        orientation: Qt.Horizontal
    }
}
