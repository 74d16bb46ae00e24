pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Buttons that a list of ButtonGroupItemModel describes: side by side as wide as their texts, in equal shares of the
/// width, or in full width below each other. What doesn't fit goes on in the next line.
Item {
    id: root

    enum Alignment { Left = 1, Right, Center, Auto }

    property var buttonList
    property int alignment: ButtonGroup.Auto
    property bool stretchButtons: false
    property bool stackButtons: false
    readonly property int side: stretchButtons ? ButtonGroup.Center
                              : alignment !== ButtonGroup.Auto ? alignment
                              : stackButtons ? ButtonGroup.Center : ButtonGroup.Right

    implicitWidth: flow.naturalWidth
    implicitHeight: flow.implicitHeight

    Flow {
        id: flow

        readonly property real naturalWidth: {
            let sum = 0;
            for (let i = 0; i < buttons.count; ++i)
                sum += (buttons.itemAt(i)?.width ?? 0) + (i > 0 ? spacing : 0);
            return sum;
        }

        x: root.side === ButtonGroup.Left ? 0 : (root.width - width) / (root.side === ButtonGroup.Right ? 1 : 2)
        width: root.stackButtons ? Math.min(root.width, 328) : Math.min(root.width, naturalWidth)
        spacing: 8

        Repeater {
            id: buttons
            model: root.buttonList

            delegate: JexButton {
                id: button

                required property ButtonGroupItemModel modelData
                readonly property real share: (root.width - flow.spacing * (buttons.count - 1)) / buttons.count

                width: root.stackButtons ? flow.width : root.stretchButtons ? Math.max(128, Math.floor(share))
                     : modelData.WidthRequest || Math.max(128, textWidth.advanceWidth + 32)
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
