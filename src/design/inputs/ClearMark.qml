import QtQuick
import QtQuick.Controls.Basic

/// The cross at the end of an input that empties it. Takes no focus: typing goes on.
AbstractButton {
    implicitWidth: 40
    implicitHeight: 40
    focusPolicy: Qt.NoFocus

    contentItem: Text {
        text: "\u2715"
        color: Theme.mutedInk
        font.pixelSize: Theme.defaultSize
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }
}
