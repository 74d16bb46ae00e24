import QtQuick
import Quorvel.Design

/// A packed material in one line: brand, variety, class, grow method, size, pack type and labelling indicator. Variety
/// and size stand on their own colours, by which operators know them.
StackBox {
    id: line

    property var context: undefined
    property bool hasLabellingIndicator: true
    /// Sets variety, class and grow method close together, as one code.
    property bool isCompact: false

    component Part: CaptionLabel {
        property int gap: 6

        StackBox.margins: [0, 0, gap, 0]
        fontSize: Theme.microSize
        lines: 1
        visible: Theme.isShown(text)
    }
    component ColoredPart: Part {
        property var ground: undefined
        property var ink: undefined

        StackBox.align: Qt.AlignVCenter
        backgroundColor: ground
        sidePadding: 6
        textColor: !ground?.a ? undefined : ink?.a ? ink : Theme.contrastTo(ground)
    }

    orientation: Qt.Horizontal
    spacing: 0

    Part { text: line.context?.Brand }
    ColoredPart {
        ground: line.context?.VarietyBackColor
        gap: line.isCompact ? 3 : 6
        objectName: "Variety"
        text: line.context?.Variety
    }
    Part { gap: line.isCompact ? 0 : 6; text: line.context?.FruitClass }
    Part { text: line.context?.GrowMethod }
    ColoredPart {
        ground: line.context?.FruitSizeBackColor
        ink: line.context?.FruitSizeTextColor
        objectName: "FruitSize"
        text: line.context?.FruitSize
    }
    Part { text: line.context?.PackType }
    Part {
        text: line.context?.LabellingIndicator
        visible: line.hasLabellingIndicator && Theme.isShown(text)
    }
}
