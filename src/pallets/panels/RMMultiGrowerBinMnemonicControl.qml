import QtQuick
import Quorvel.Design

/// What a multi-grower bin holds, in the room map's narrow strip: the material's code and what it stands for.
StackBox {
    id: line

    property var context: undefined

    orientation: Qt.Horizontal

    CaptionLabel {
        fontSize: Theme.microSize
        lines: 1
        text: line.context?.Material
        visible: Theme.isShown(text)
    }
    MaterialMnemonicControl {
        context: line.context
        isCompact: true
    }
}
