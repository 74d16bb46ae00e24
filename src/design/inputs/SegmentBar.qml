pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// A few texts in a row, one of which is chosen.
InputItem {
    id: root

    property var texts: []
    property alias selectedIndex: root.value
    /// 0 gives every segment the room its text needs.
    property real segmentWidth: 0
    property real radius: 10
    property real fontSize: Theme.defaultSize
    readonly property int current: selectedIndex ?? 0

    /// Of all segments together; with less room each gives way.
    readonly property real lineWidth: Array.from(row.children, segment => segment.wish ?? 0)
        .reduce((sum, wish) => sum + wish, 0)

    implicitWidth: lineWidth + 4
    implicitHeight: 40

    Rectangle {
        anchors.fill: parent
        radius: root.radius
        color: Theme.inputFill
        border.color: Theme.line
    }

    Row {
        id: row
        x: 2

        Repeater {
            model: root.texts ?? []
            delegate: T.AbstractButton {
                id: segment

                required property int index
                required property string modelData
                readonly property bool isChosen: index === root.current

                readonly property real wish: root.segmentWidth || Math.max(56, implicitContentWidth + 24)

                text: modelData
                width: wish * Math.min(1, Math.max(0, root.width - 4) / root.lineWidth)
                height: root.height
                topInset: 2
                bottomInset: 2
                opacity: enabled ? 1 : 0.5
                onClicked: if (!isChosen) root.enter(index)

                background: Rectangle {
                    radius: root.radius - 1
                    color: segment.isChosen ? Theme.accent : "transparent"
                }
                contentItem: PlainText {
                    text: segment.text
                    color: segment.isChosen ? "white" : Theme.ink
                    font.pixelSize: root.fontSize
                    horizontalAlignment: Text.AlignHCenter
                    verticalAlignment: Text.AlignVCenter
                    elide: Text.ElideRight
                }

                FocusRing {}
            }
        }
    }
}
