import QtQuick
import Quorvel.Design

/// A text that takes up room.
CaptionLabel {
    StackBox.expand: true
    horizontalAlignment: Text.AlignHCenter
    text: "Welcome to Quorvel!"
}
