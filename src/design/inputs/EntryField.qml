pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// One line of text that an operator types or scans. `completed` comes with every Return, whatever the text is.
///
/// The line is this entry's alone. On a page that takes scans, Return gives up the focus before `completed` comes. When the
/// entry gets or keeps the focus its text is selected, so that the next line replaces it.
TypedEntry {
    id: root

    property alias text: root.value
    property var placeholder
    /// Tells about the value by colour, such as red for a rejected pack.
    property alias statusColor: frame.tint
    property var readOnly
    property alias horizontalAlignment: input.horizontalAlignment
    property alias fontSize: input.font.pixelSize
    /// Asks for the keyboard with digits; letters stay allowed.
    property var numericKeyboard
    /// Asks for another keyboard, such as that for addresses.
    property int inputMethodHints: numericKeyboard ? Qt.ImhPreferNumbers : Qt.ImhNone
    /// Shown in capitals, stored as typed.
    property var upperCase
    property bool hasClearButton: false
    property alias isBare: frame.isBare
    property alias isOnBar: frame.isOnBar
    property real sidePadding: isBare ? 0 : Theme.padding
    property alias isWrong: frame.isWrong

    implicitWidth: Theme.entryMinimumWidth
    implicitHeight: Theme.comboHeight
    onSelectAll: input.selectAll()
    // Typing goes on where it was.
    onTypedChanged: {
        const place = input.cursorPosition + typed.length - input.text.length;
        if (input.text === typed)
            return;
        input.text = typed;
        if (input.activeFocus)
            input.cursorPosition = Math.max(0, place);
    }

    InputFrame {
        id: frame
        anchors.fill: parent
        active: input.activeFocus
    }

    T.TextField {
        id: input

        property bool isTouched: false

        anchors.fill: parent
        echoMode: root.isPassword ? TextInput.Password : TextInput.Normal
        focus: true
        maximumLength: root.maximumLength
        readOnly: !!root.readOnly
        leftPadding: root.sidePadding
        rightPadding: clearMark.visible ? clearMark.width : leftPadding
        topPadding: 0
        bottomPadding: 0
        verticalAlignment: Text.AlignVCenter
        color: frame.ink
        opacity: enabled ? 1 : Theme.disabledOpacity
        font.family: Theme.family
        font.pixelSize: Theme.defaultSize
        font.capitalization: root.upperCase ? Font.AllUppercase : Font.MixedCase
        inputMethodHints: root.inputMethodHints | Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText | Qt.ImhNoTextHandles
        selectByMouse: true
        selectionColor: Theme.accent
        selectedTextColor: "white"

        onAccepted: root.complete(text)
        onActiveFocusChanged: if (root.turn(focusReason)) cursorPosition = 0
        onCursorVisibleChanged: if (!activeFocus) cursorVisible = false // Wayland's keyboards show it again
        onPressed: isTouched = finger.active // on X11 "hovered" is also true under a finger
        onReleased: root.tap(!isTouched)
        onSelectedTextChanged: if (selectedText !== "" && selectedText === text) root.beginAnew()
        onTextEdited: root.type(text)

        PointHandler {
            id: finger
            acceptedDevices: PointerDevice.TouchScreen
        }
        PlainText {
            anchors.fill: parent
            anchors.leftMargin: input.leftPadding
            anchors.rightMargin: input.rightPadding
            verticalAlignment: Text.AlignVCenter
            horizontalAlignment: input.horizontalAlignment
            elide: Text.ElideRight
            text: root.placeholder ?? ""
            visible: input.text === "" && input.preeditText === ""
            color: frame.hintInk
            font.pixelSize: input.font.pixelSize
        }

        OnDemand {
            id: clearMark
            when: root.hasClearButton && input.activeFocus && input.text !== "" && !input.readOnly
            anchors.right: parent.right
            height: parent.height
            visible: when

            ClearMark { onClicked: root.clear() }
        }
    }
}
