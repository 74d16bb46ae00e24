import QtQuick
import QtQuick.Templates as T

/// "+" and "−" beside a number. Held down, it goes on counting.
T.AbstractButton {
    id: root

    implicitWidth: 44
    height: parent.height
    autoRepeat: true
    autoRepeatDelay: 800
    focusPolicy: Qt.NoFocus

    background: Rectangle {
        radius: 4
        color: root.down ? Theme.accent : "transparent"
    }
    contentItem: PlainText {
        text: root.text
        color: root.down ? "white" : root.enabled ? Theme.ink : Theme.inputBorder
        font.pixelSize: Theme.titleSize
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }
}
