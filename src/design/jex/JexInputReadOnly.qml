import QtQuick
import Quorvel.Design

/// A field of a record to read: its name over its value, which may stand on a colour of its own.
Column {
    id: root

    property var heading
    property var value
    /// Such as "#F2F1F7"; none is transparent.
    property var backgroundHexColor

    JexLabel {
        width: parent.width
        text: root.heading
        labelType: ControlType.JexLabelType.TabSwitchLabel
    }
    JexReadOnlyDataLabel {
        width: parent.width
        text: root.value
        backgroundColor: root.backgroundHexColor || undefined
        textColor: root.backgroundHexColor ? Theme.contrastTo(root.backgroundHexColor) : undefined
    }
}
