import QtQuick
import Quorvel.Design

/// What the labelled inputs have in common: a frame with a label, a hint that turns into the error, and a command that
/// hears of every new value as { FieldName, OldValue, NewValue }.
InputItem {
    id: root

    property var fieldName
    property var labelText
    property alias headerText: template.headerText
    property var helperText
    property var shownHelper: helperText
    property alias boxHeight: template.boxHeight
    property alias isLabelVisible: template.isLabelVisible
    /// Shows the helper text as an error.
    property var showError
    property var isControlEnabled
    property var isReadOnly
    property bool isPassword: false
    /// The operator has changed the value since the input got the focus.
    property bool isDirty: false
    property int maxLength: 2147483647
    property alias actionButtonVisible: template.actionButtonVisible
    property alias actionButtonEnabled: template.actionButtonEnabled
    property alias actionButtonIcon: template.actionButtonIcon
    property alias actionButtonBackground: template.actionButtonBackground
    property alias actionButtonId: template.actionButtonId
    property alias actionButtonTappedCommand: template.actionButtonTappedCommand
    property var valueChangedCommand
    /// What tests find the input by; the first label gives one.
    property string automationId: ""
    property string automationPrefix: "txt_"
    property string derivedId: ""
    /// A flyout of this input is open.
    property bool isOpen: false
    readonly property bool isHasFocus: activeFocus || isOpen
    property int containerState: showError ? ControlState.JexInputContainerState.Error
                               : isHasFocus ? ControlState.JexInputContainerState.Focus
                                            : ControlState.JexInputContainerState.Default
    /// The value as a plain text, for the read-only view.
    property var displayValue: value
    property bool isComplete: false
    default property alias content: template.content

    signal completed
    signal lostFocus

    function leave() {
        lostFocus();
    }
    /// Scrolls the page so that the input stays in sight over what it opens.
    function bringToTop() {
        for (let above = parent; above; above = above.parent) {
            const page = above as Flickable;
            if (!page)
                continue;
            const top = mapToItem(page.contentItem, 0, 0).y;
            page.contentY = Math.max(0, Math.min(top, page.contentHeight - page.height));
            return;
        }
    }
    function report(oldValue: var, newValue: var) {
        const command = valueChangedCommand;
        if (command && isComplete)
            command({ FieldName: fieldName ?? "", OldValue: oldValue, NewValue: newValue });
    }

    Component.onCompleted: isComplete = true
    objectName: automationId || derivedId
    implicitWidth: 330
    implicitHeight: template.implicitHeight
    onLabelTextChanged: derivedId = derivedId || Theme.automationId(automationPrefix, (labelText ?? "").trim())
    onActiveFocusChanged: if (!activeFocus) leave()

    JexInputTemplate {
        id: template
        width: root.width
        enabled: root.isControlEnabled ?? true
        labelText: root.labelText
        helperText: root.shownHelper
        isReadOnly: !!root.isReadOnly
        containerState: root.containerState
        displayValue: root.displayValue
        actionButtonIcon: "icon_search_16px_grey"
    }
}
