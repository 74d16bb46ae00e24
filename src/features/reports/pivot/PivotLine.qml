pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// One line of a PivotGridView. What shows between its cells are the rules.
Rectangle {
    id: line

    property var texts: []
    required property var widths
    property LabelStyle look: Theme.dynamicGridCell
    property LabelStyle lastLook: look
    /// Shown in place of the labels from `firstTemplated` on; its root gets the text as `row`.
    property Component template: null
    property int firstTemplated: 0

    color: "dimgray"
    width: cells.width

    Row {
        id: cells

        leftPadding: 1
        rightPadding: 1
        spacing: 1

        Repeater {
            model: line.widths.length

            delegate: Rectangle {
                id: box

                required property int index
                readonly property string text: line.texts[index] ?? ""
                readonly property LabelStyle look: index === line.widths.length - 1 ? line.lastLook : line.look
                readonly property bool isTemplated: line.template !== null && index >= line.firstTemplated

                color: look.background
                height: line.height - 1
                width: line.widths[index] ?? 0

                PlainText {
                    anchors.centerIn: parent
                    color: box.look.color
                    font.bold: box.look.bold
                    font.pixelSize: box.look.fontSize
                    text: box.text
                    visible: !box.isTemplated
                }
                CellHost {
                    anchors.fill: parent
                    cell: box.isTemplated ? line.template : null
                    row: box.text
                }
            }
        }
    }
}
