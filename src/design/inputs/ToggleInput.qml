import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// What a tick box, a switch and an option have in common: a mark that is on or off, with a text beside it.
InputItem {
    id: root

    property alias checked: root.value
    readonly property bool isOn: checked ?? false
    property var text
    property real fontSize: Theme.defaultSize
    property Item mark: null
    property var readOnly

    function tapped() {
        enter(!isOn);
    }

    implicitWidth: Math.max(40, button.implicitContentWidth)
    implicitHeight: Math.max(40, button.implicitContentHeight)

    SecondTapGuard { shows: root.checked } // or a glove would undo what it does
    T.AbstractButton {
        id: button
        anchors.fill: parent
        focus: true
        opacity: enabled ? 1 : 0.5
        spacing: text !== "" ? 8 : 0
        text: root.text ?? ""
        onClicked: if (!root.readOnly) root.tapped()

        indicator: root.mark
        contentItem: PlainText {
            leftPadding: button.indicator.width + button.spacing
            text: button.text
            color: root.palette.active.windowText
            font.pixelSize: root.fontSize
            verticalAlignment: Text.AlignVCenter
            wrapMode: Theme.wrapMode
        }

        FocusRing {}
    }
}
