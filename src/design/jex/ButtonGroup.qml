pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Buttons that a list of ButtonGroupItemModel describes: side by side as wide as their texts, in equal shares of the
/// width, or in full width below each other. What doesn't fit goes on in the next line.
Item {
    id: root

    enum Alignment { AlignLeft = 1, AlignRight, AlignCenter, AlignAuto } // Left, Right and Center are an Item's own

    property var buttonList
    property int alignment: ButtonGroup.AlignAuto
    property bool stretchButtons: false
    property bool stackButtons: false
    readonly property int side: stretchButtons ? ButtonGroup.AlignCenter
                              : alignment !== ButtonGroup.AlignAuto ? alignment
                              : stackButtons ? ButtonGroup.AlignCenter : ButtonGroup.AlignRight

    implicitWidth: flow.naturalWidth
    implicitHeight: flow.implicitHeight

    Flow {
        id: flow

        readonly property real naturalWidth: {
            let sum = -spacing;
            for (let i = 0; i < children.length; ++i)
                if (children[i] !== buttons)
                    sum += children[i].implicitWidth + spacing;
            return Math.max(0, sum);
        }

        x: root.side === ButtonGroup.AlignLeft ? 0
         : (root.width - width) / (root.side === ButtonGroup.AlignRight ? 1 : 2)
        width: root.stretchButtons ? root.width : Math.min(root.width, root.stackButtons ? 328 : naturalWidth)
        spacing: 8

        Repeater {
            id: buttons
            model: root.buttonList

            delegate: JexButton {
                id: button

                required property ButtonGroupItemModel modelData
                readonly property real share: (root.width - flow.spacing * (buttons.count - 1)) / buttons.count

                implicitWidth: modelData.WidthRequest || Math.max(128, Math.ceil(textWidth.advanceWidth) + 32)
                width: root.stackButtons ? flow.width : root.stretchButtons ? Math.max(128, Math.floor(share))
                     : implicitWidth
                text: modelData.Label
                buttonType: modelData.ButtonType
                enabled: modelData.ButtonEnabled
                onClicked: modelData.tap()

                TextMetrics {
                    id: textWidth
                    font.family: Theme.family
                    font.pixelSize: 16
                    text: button.modelData.Label
                }
            }
        }
    }
}
