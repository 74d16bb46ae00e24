import QtQuick
import Quorvel.Design

/// One setting: what it is on the left, its switch, entry or picker on the right.
StarGrid {
    id: row

    property var text: undefined
    /// What it does, in smaller letters below.
    property var hint: undefined
    property int inputWidth: 100
    default property alias input: slot.data

    columns: "*,auto"
    padding: [4, 3]
    rowSpacing: 0

    CaptionLabel {
        StarGrid.minimumHeight: row.hint ? 26 : 44
        text: row.text
    }
    CaptionLabel {
        StarGrid.row: 1
        look: Theme.captionLabelStyle
        text: row.hint
        visible: Theme.isShown(row.hint)
    }
    StackBox {
        id: slot

        StarGrid.align: Qt.AlignVCenter
        StarGrid.column: 1
        StarGrid.minimumWidth: row.inputWidth
        StarGrid.rowSpan: 2
    }
}
