import QtQuick
import Quorvel.Design

/// A picture that is seen whole at first.
ZoomView {
    property alias source: picture.source

    Image {
        id: picture

        anchors.fill: parent
        asynchronous: true
        autoTransform: true
        fillMode: Image.PreserveAspectFit
    }
}
