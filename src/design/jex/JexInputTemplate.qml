pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// The frame around whatever edits a value: a caption over it, a hint or an error below it and, where wanted, a button
/// beside it. Read only, it shows the caption and the value as plain texts.
Column {
    id: root

    property var labelText
    /// Takes the place of the label over the field.
    property var headerText
    property var helperText
    property int containerState: ControlState.JexInputContainerState.Default
    property bool isReadOnly: false
    property var displayValue
    property bool actionButtonVisible: false
    property bool actionButtonEnabled: true
    property var actionButtonIcon
    property var actionButtonBackground
    property string actionButtonId: "imgActionButton"
    property var actionButtonTappedCommand
    property bool isLabelVisible: true
    property real boxHeight: 48
    default property alias content: box.data

    spacing: 4

    JexLabel {
        automationId: root.isReadOnly ? "tpl_readonly_label" : "tpl_label"
        width: parent.width
        visible: root.isLabelVisible && !!root.labelText
        text: root.isReadOnly ? root.labelText : root.headerText || root.labelText
        fontSize: Theme.bodySize
    }
    OnDemand {
        when: root.isReadOnly
        visible: when
        width: parent.width

        JexLabel {
            automationId: "tpl_readonly_input_value"
            text: root.displayValue ?? ""
        }
    }
    Row {
        width: parent.width
        visible: !root.isReadOnly
        spacing: 2

        InputFrame {
            id: box
            width: parent.width - (action.visible ? action.width + parent.spacing : 0)
            height: root.boxHeight
            active: root.containerState === ControlState.JexInputContainerState.Focus
            isWrong: root.containerState === ControlState.JexInputContainerState.Error
        }
        OnDemand {
            id: action
            when: root.actionButtonVisible
            visible: when

            Rectangle {
                implicitWidth: 48
                implicitHeight: 48
                radius: 4
                color: root.actionButtonBackground ?? "transparent"

                JexIconButton {
                    automationId: root.actionButtonId
                    anchors.centerIn: parent
                    enabled: root.actionButtonEnabled
                    iconSource: root.actionButtonIcon
                    command: root.actionButtonTappedCommand
                }
            }
        }
    }
    OnDemand {
        when: !root.isReadOnly && !!root.helperText
        visible: when
        width: parent.width

        JexLabel {
            automationId: "tpl_helper_text"
            text: root.helperText ?? ""
            labelType: root.containerState === ControlState.JexInputContainerState.Error ? ControlType.JexLabelType.ErrorLabel
                                                                                         : ControlType.JexLabelType.HelperLabel
            fontSize: Theme.bodySize
        }
    }
}
