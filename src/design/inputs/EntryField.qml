import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Design

/// One line of text that an operator types or scans. `completed` comes with every Return, whatever the text is.
InputItem {
    id: root

    property alias text: root.value
    /// What stands in the box, be it a value or not yet.
    property alias typed: input.text
    property var placeholder
    /// Tells about the value by colour, such as red for a rejected pack.
    property alias statusColor: frame.tint
    property var readOnly
    property alias horizontalAlignment: input.horizontalAlignment
    property alias fontSize: input.font.pixelSize
    property alias echoMode: input.echoMode
    /// Asks for the keyboard with digits; letters stay allowed.
    property var numericKeyboard
    /// Shown in capitals, stored as typed.
    property var upperCase
    /// Refuses a change that leaves no number of the device's language.
    property bool numbersOnly: false
    /// Nothing more can be typed into a text of this length.
    property alias maximumLength: input.maximumLength
    /// Of a longer text, typed or scanned, only the beginning stays.
    property int keptLength: 32767
    property bool hasClearButton: false
    /// Getting the focus selects the text, so that the next scan replaces it.
    property bool selectOnFocus: true
    /// Where Return takes the focus.
    property Item nextField: null
    /// Return gives up the focus.
    property bool leaveOnReturn: false
    /// What the scanner does while the entry has the focus, and the title of the page that is told.
    property alias guard: scanGuard.kind
    property alias guardedPage: scanGuard.page
    property alias isBare: frame.isBare
    property real sidePadding: isBare ? 0 : Theme.padding
    property alias isWrong: frame.isWrong

    signal completed(string text)

    /// How a value is written here, and whether a typed text already says the same.
    function write(value: var): string {
        return value ?? "";
    }
    function says(text: string, value: var): bool {
        return text === write(value);
    }
    /// What becomes of a typed text before it is taken over.
    function shape(text: string, previous: string): string {
        return numbersOnly && text !== "" && !Numbers.isNumber(text) ? previous : text.slice(0, keptLength);
    }
    function take(text: string) {
        enter(text);
    }

    function selectAll() {
        input.selectAll();
    }
    function show() {
        if (!says(input.text, value))
            input.change(write(value));
        input.previous = input.text;
    }
    function clear() {
        input.clear();
        take("");
        show();
    }

    implicitWidth: Theme.entryMinimumWidth
    implicitHeight: Theme.comboHeight
    onValueChanged: show()

    ScanGuard {
        id: scanGuard
        active: input.activeFocus
    }

    InputFrame {
        id: frame
        anchors.fill: parent
        active: input.activeFocus
    }

    TextField {
        id: input

        property string previous
        property bool isTapped: false

        /// Typing goes on where it was.
        function change(newText: string) {
            const place = cursorPosition + newText.length - text.length;
            text = newText;
            if (activeFocus)
                cursorPosition = Math.max(0, place);
        }

        anchors.fill: parent
        focus: true
        readOnly: !!root.readOnly
        leftPadding: root.sidePadding
        rightPadding: clearMark.visible ? clearMark.width : leftPadding
        topPadding: 0
        bottomPadding: 0
        verticalAlignment: Text.AlignVCenter
        color: frame.ink
        opacity: enabled ? 1 : 0.6
        font.family: Theme.family
        font.pixelSize: Theme.defaultSize
        font.capitalization: root.upperCase ? Font.AllUppercase : Font.MixedCase
        inputMethodHints: root.numericKeyboard ? Qt.ImhPreferNumbers : Qt.ImhNone
        background: null
        selectByMouse: true
        selectionColor: Theme.accent
        selectedTextColor: "white"

        onActiveFocusChanged: {
            if (activeFocus && root.selectOnFocus)
                selectAll();
            isTapped = activeFocus && focusReason === Qt.MouseFocusReason;
            if (activeFocus)
                return;
            root.show();
            cursorPosition = 0;
        }
        // The tap that gives the focus also sets the cursor, which would undo the selection.
        onReleased: {
            if (isTapped && root.selectOnFocus)
                selectAll();
            isTapped = false;
        }
        onTextEdited: {
            const shaped = root.shape(text, previous);
            if (shaped !== text)
                change(shaped);
            if (text === previous)
                return;
            previous = text;
            root.take(text);
            root.show();
        }
        onAccepted: {
            root.completed(text);
            if (!activeFocus)
                return;
            if (root.nextField)
                root.nextField.forceActiveFocus();
            else if (root.leaveOnReturn)
                root.focus = false;
        }

        Text {
            anchors.fill: parent
            anchors.leftMargin: input.leftPadding
            anchors.rightMargin: input.rightPadding
            verticalAlignment: Text.AlignVCenter
            horizontalAlignment: input.horizontalAlignment
            elide: Text.ElideRight
            text: root.placeholder ?? ""
            visible: input.text === "" && input.preeditText === ""
            color: Theme.mutedInk
            font.family: Theme.family
            font.pixelSize: input.font.pixelSize
        }

        ClearMark {
            id: clearMark
            anchors.right: parent.right
            height: parent.height
            visible: root.hasClearButton && input.activeFocus && input.text !== "" && !input.readOnly
            onClicked: root.clear()
        }
    }
}
