import QtQuick

/// A count at the top right corner of the item that it is placed in. Without a size of its own, layouts pass over it.
Item {
    id: badge

    property var count: undefined

    anchors.right: parent?.right
    anchors.top: parent?.top
    visible: Theme.isShown(count)
    z: 1

    Rectangle {
        anchors.right: parent.right
        anchors.rightMargin: -10
        anchors.top: parent.top
        anchors.topMargin: -5
        color: Theme.danger
        height: 20
        radius: 10
        width: Math.max(20, digits.implicitWidth + 10)

        PlainText {
            id: digits

            anchors.centerIn: parent
            color: "white"
            font.bold: true
            font.pixelSize: Theme.captionSize
            text: badge.count ?? ""
        }
    }
}
