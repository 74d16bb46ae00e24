import QtQuick
import Quorvel.Design

/// A line with a text that the operator can only read.
RadidarLine {
    id: line

    property alias automationId: value.automationId
    property alias text: value.text
    /// Of a coloured box around the text; it takes an `ink`.
    property var fill: undefined
    property var ink: undefined

    RoundBox {
        StackBox.expand: true
        StackBox.minimumHeight: Theme.comboHeight
        borderColor: Theme.line
        borderWidth: 1
        color: line.fill ?? "transparent"
        padding: [Theme.padding, 2]
        radius: Theme.radius

        CaptionLabel {
            id: value

            bold: true
            textColor: line.ink
        }
    }
}
