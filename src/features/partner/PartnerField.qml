import QtQuick
import Quorvel.Design

/// A caption, and after it the inputs that are placed in it.
StackBox {
    id: field

    property alias caption: label.text
    property int captionWidth: 116

    orientation: Qt.Horizontal

    CaptionLabel {
        id: label

        StackBox.minimumWidth: field.captionWidth
    }
}
