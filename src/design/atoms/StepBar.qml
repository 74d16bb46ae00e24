pragma ComponentBehavior: Bound
import QtQuick

/// Where the operator stands in a sequence of steps. Each step is {Title, Status, ProgressValue}: status 0 is still to
/// come, 1 is under way, 2 is done; the value, up to 100, fills the line to the next one.
Item {
    id: bar

    property var steps: []
    readonly property int count: steps?.length ?? 0
    readonly property real stepWidth: width / Math.max(1, count)

    implicitHeight: 48
    implicitWidth: count * 80

    Repeater {
        model: bar.steps ?? []

        Item {
            id: step

            required property int index
            required property var modelData
            readonly property int status: modelData.Status ?? 0
            readonly property real share: Math.min(100, modelData.ProgressValue ?? (status === 2 ? 100 : 0)) / 100

            height: bar.height
            width: bar.stepWidth
            x: index * width

            Rectangle {
                color: Theme.line
                height: 4
                visible: step.index < bar.count - 1
                width: step.width - 24
                x: step.width / 2 + 12
                y: 10

                Rectangle {
                    color: Theme.accent
                    height: parent.height
                    width: parent.width * step.share
                }
            }
            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                border.color: step.status > 0 ? Theme.accent : Theme.inputBorder
                border.width: 2
                color: step.status === 2 ? Theme.accent : Theme.page
                height: 24
                radius: 12
                width: 24

                JexIcon {
                    anchors.centerIn: parent
                    color: "white"
                    iconSource: "check"
                    size: 14
                    visible: step.status === 2
                }
                Rectangle {
                    anchors.centerIn: parent
                    color: Theme.accent
                    height: 10
                    radius: 5
                    visible: step.status === 1
                    width: 10
                }
            }
            PlainText {
                anchors.bottom: parent.bottom
                color: palette.windowText
                elide: Text.ElideRight
                font.bold: step.status === 1
                font.pixelSize: Theme.captionSize
                horizontalAlignment: Text.AlignHCenter
                text: step.modelData.Title ?? ""
                width: parent.width
            }
        }
    }
}
