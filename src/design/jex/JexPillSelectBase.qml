import QtQuick
import Quorvel.Design

/// A small rounded choice: its text, and an arrow that says it opens something.
InputItem {
    id: root

    property var title
    /// Stands in the pill; the title otherwise.
    property var pillText
    property bool isShowTitleWhenEmpty: false
    property int pillState: ControlState.JexPillState.Checked
    property string automationId: ""
    property string derivedId: ""
    readonly property bool isDisabled: pillState === ControlState.JexPillState.Disabled

    signal clicked

    function name(text: string) {
        derivedId = derivedId || Theme.automationId("pill_", text.trim());
    }

    activeFocusOnTab: !isDisabled || activeFocus
    objectName: automationId || derivedId
    implicitWidth: pill.implicitWidth
    implicitHeight: 40
    onTitleChanged: name(title ?? "")
    onPillTextChanged: name(pillText ?? "")
    Keys.onDownPressed: if (!isDisabled) clicked()
    Keys.onSpacePressed: if (!isDisabled) clicked()

    JexPill {
        id: pill
        objectName: "pill_tappable_container"
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width
        height: 32
        pillState: root.pillState

        StackBox {
            height: 32
            orientation: Qt.Horizontal
            padding: [12, 0, 12, 0]

            JexLabel {
                StackBox.align: Qt.AlignVCenter
                foreColor: root.isDisabled ? Theme.legible("#818e97", pill.color) : undefined
                text: root.pillText ?? root.title
                labelType: ControlType.JexLabelType.PillLabel
                isActive: root.pillState === ControlState.JexPillState.Checked
                lines: 1
            }
            JexIcon {
                StackBox.align: Qt.AlignVCenter
                visible: !root.isDisabled
                size: 14
                iconSource: "arrow_down"
                color: root.pillState === ControlState.JexPillState.Checked || Theme.dark ? "white" : "#818e97"
            }
        }
    }
    FocusRing {
        radius: height / 2
    }
    TapHandler {
        enabled: !root.isDisabled
        onTapped: root.clicked()
    }
}
