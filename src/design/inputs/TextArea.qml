import QtQuick
import QtQuick.Controls.Basic as Basic
import Quorvel.Design

/// Several lines of text; grows with them, and leaves it to the page to scroll.
InputItem {
    id: root

    property alias text: root.value
    property var placeholder
    property var readOnly
    property alias fontSize: area.font.pixelSize
    property int maximumLength: 32767
    property real leastHeight: 80
    property alias statusColor: frame.tint
    property alias isWrong: frame.isWrong
    property alias isBare: frame.isBare

    /// Typing goes on where it was.
    function show() {
        const newText = value ?? "";
        if (area.text === newText)
            return;
        const place = area.cursorPosition + newText.length - area.length;
        area.text = newText;
        if (area.activeFocus)
            area.cursorPosition = Math.max(0, place);
    }

    implicitWidth: Theme.entryMinimumWidth
    implicitHeight: Math.max(leastHeight, area.implicitHeight)
    onValueChanged: show()

    InputFrame {
        id: frame
        anchors.fill: parent
        active: area.activeFocus
    }

    Basic.TextArea {
        id: area
        anchors.fill: parent
        focus: true
        readOnly: !!root.readOnly
        padding: Theme.padding
        leftPadding: Theme.padding
        rightPadding: Theme.padding
        color: frame.ink
        opacity: enabled ? 1 : Theme.disabledOpacity
        placeholderText: root.placeholder ?? ""
        placeholderTextColor: Theme.mutedInk
        font.family: Theme.family
        font.pixelSize: Theme.defaultSize
        inputMethodHints: Qt.ImhNoPredictiveText | Qt.ImhNoTextHandles
        wrapMode: TextEdit.Wrap
        selectByMouse: false // a drag scrolls the page
        selectionColor: Theme.accent
        background: null
        // Or it would write a tab, and nobody who steers by keys could leave.
        Keys.onTabPressed: nextItemInFocusChain().forceActiveFocus(Qt.TabFocusReason)
        onTextChanged: {
            if (text.length > root.maximumLength)
                remove(root.maximumLength, text.length);
            if (text === (root.value ?? ""))
                return;
            root.enter(text);
            root.show();
        }
    }
}
