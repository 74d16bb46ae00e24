pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Two tabs, one of which is chosen: the left one stands for true.
InputItem {
    id: root

    property var checkedText
    property var uncheckedText
    property alias isChecked: root.value
    property string automationId: "swt_unlabeled"

    /// The operator has chosen the other tab.
    signal checkChanged

    function choose(side: bool): void {
        if (side === (isChecked ?? true))
            return;
        forceActiveFocus();
        enter(side);
        checkChanged();
    }

    value: true
    objectName: automationId
    implicitWidth: 328
    implicitHeight: 52
    activeFocusOnTab: true
    Keys.onLeftPressed: choose(true)
    Keys.onRightPressed: choose(false)
    Keys.onSpacePressed: choose(!(isChecked ?? true))

    InputFrame {
        anchors.fill: parent
        active: root.activeFocus
    }
    Row {
        anchors.fill: parent
        anchors.margins: 2

        Repeater {
            model: [true, false]
            delegate: JexTabSwitchItem {
                id: side

                required property bool modelData

                objectName: modelData ? "item1" : "item2"
                width: parent.width / 2
                height: parent.height
                isActive: modelData === (root.isChecked ?? true)
                onTapped: root.choose(modelData)

                Rectangle {
                    anchors.bottom: parent.bottom
                    width: parent.width
                    height: 3
                    visible: side.isActive
                    color: Theme.accent
                }
                JexLabel {
                    anchors.fill: parent
                    anchors.margins: 4
                    text: side.modelData ? root.checkedText : root.uncheckedText
                    labelType: ControlType.JexLabelType.TabSwitchLabel
                    isActive: side.isActive
                    bold: side.isActive
                    horizontalAlignment: Text.AlignHCenter
                }
            }
        }
    }
}
