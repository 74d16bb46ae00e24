import QtQuick
import Quorvel.Design

/// A tab switch with a description over it. It begins unchecked.
JexInputBase {
    id: root

    property alias isChecked: root.value
    property alias checkedText: tabs.checkedText
    property alias uncheckedText: tabs.uncheckedText
    /// The description; shown where `isHeaderLabelVisible` is set.
    property alias text: root.labelText
    property bool isHeaderLabelVisible: false

    signal checkChanged
    signal toggled(isChecked: bool)

    value: false
    automationPrefix: "swt_"
    isLabelVisible: isHeaderLabelVisible
    boxHeight: tabs.implicitHeight
    displayValue: isChecked ? checkedText : uncheckedText

    JexTabSwitch {
        id: tabs
        anchors.fill: parent
        automationId: ""
        isChecked: root.isChecked ?? false
        onEdited: root.enter(isChecked)
        onCheckChanged: {
            root.checkChanged();
            root.toggled(root.isChecked);
        }
    }
}
