import QtQuick
import QtQuick.Templates as T

/// The cross at the end of an input that empties it. Takes no focus: typing goes on.
T.AbstractButton {
    implicitWidth: 40
    implicitHeight: 40
    focusPolicy: Qt.NoFocus

    JexIcon {
        anchors.centerIn: parent
        size: 14
        iconSource: "cross"
        color: Theme.mutedInk
    }
}
