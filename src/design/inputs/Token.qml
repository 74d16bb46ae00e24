import QtQuick

/// One of several chosen items, with a cross that takes it back.
Rectangle {
    id: root

    property alias text: label.text
    property real maximumWidth: 200

    signal removed

    width: Math.min(maximumWidth, label.implicitWidth + cross.width + 10)
    height: 40
    radius: 20
    color: Theme.line

    PlainText {
        id: label
        anchors.left: parent.left
        anchors.leftMargin: 10
        anchors.right: cross.left
        height: parent.height
        verticalAlignment: Text.AlignVCenter
        elide: Text.ElideRight
        color: Theme.ink
        font.pixelSize: Theme.defaultSize
    }
    ClearMark {
        id: cross
        anchors.right: parent.right
        height: parent.height
        onClicked: root.removed()
    }
}
