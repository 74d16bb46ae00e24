import QtQuick
import Quorvel.Design

/// A column in the middle of the width, as wide as its widest item.
Item {
    default property alias content: column.data

    implicitHeight: column.implicitHeight
    implicitWidth: column.implicitWidth

    StackBox {
        id: column

        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(implicitWidth, parent.width)
    }
}
