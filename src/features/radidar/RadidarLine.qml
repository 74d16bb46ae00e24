import QtQuick
import Quorvel.Design

/// A caption, and beside it what is placed in it, which says `StackBox.expand: true`.
StackBox {
    id: line

    property alias caption: label.text
    property real captionWidth: width < 350 ? 95 : width < 500 ? 135 : 180

    orientation: Qt.Horizontal

    CaptionLabel {
        id: label

        StackBox.minimumWidth: line.captionWidth
        StackBox.preferredWidth: line.captionWidth
    }
}
