pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// One line of text that an operator types or scans. `completed` comes with every Return, whatever the text is.
///
/// The line is this entry's alone. On a page that takes scans, Return gives up the focus before `completed` comes. When the
/// entry gets or keeps the focus its text is selected, so that the next line replaces it.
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
    /// Where Return takes the focus.
    property Item nextField: null
    /// Stays in focus after Return, for item after item.
    property bool keepsFocus: false
    /// Has no action of its own: Return hands its line to the page, as a scan.
    property bool lineIsScan: false
    /// Tells of a label that is scanned while this has the focus whether it is its own, and not the page's.
    property var takes
    /// The button that takes what stands here as it is, or does without it: it completes only other entries.
    property Item submits: null
    /// Of the shortest number that belongs here: what is shorter was only begun, and gives way to a label.
    property int numberLength: 0
    /// What is typed here opens another envelope, transfer or order. What was typed before that belongs to the open one.
    property bool opensWork: false
    readonly property bool isForAnotherWork: opensWork && (input.valueBefore ?? "") !== ""
    /// What it was before the text that is being typed.
    property var settled
    /// How many lines have ended.
    property int line: 0
    /// The focus is moving because of Return.
    property bool isCompleting: false
    /// Another text was typed, or a refused one again, and no Return has followed, though it would do something.
    readonly property bool isUnfinished: input.isTyped && input.text !== ""
                                         && (value !== input.valueBefore || input.wasRefused)
                                         && (lineIsScan || isHeard("completed(QString)"))
    property alias isBare: frame.isBare
    property alias isOnBar: frame.isOnBar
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
    /// The operator goes elsewhere and leaves this text.
    function judge(text: string) {
    }

    function selectAll() {
        input.selectAll();
    }
    function show() {
        if (!says(input.text, value))
            input.change(write(value));
        input.previous = input.text;
        if (input.activeFocus && !input.isMidLine) {
            input.selectAll();
            input.isUntouched = true;
        }
    }
    function complete(line: string) {
        if (input.isAheadOfValue)
            take(line);
        input.isMidLine = input.isAheadOfValue = false;
        isCompleting = true;
        const isPassword = echoMode !== TextInput.Normal;
        const leaves = !keepsFocus && !isPassword && Entries.isOnScanningPage(input);
        if (nextField)
            nextField.forceActiveFocus();
        else if (leaves)
            Entries.leave(input);
        isCompleting = false;
        input.isDone = leaves;
        endLine();
        Entries.complete(root, line);
    }
    /// The next key begins another one.
    function endLine() {
        ++line;
        input.isTyped = input.isMidLine = false;
        input.isUntouched = input.activeFocus;
        if (input.activeFocus)
            input.selectAll();
    }
    function finish(line: string) {
        endLine();
        input.refusals = Entries.refusals();
        completed(line);
        if (lineIsScan && echoMode === TextInput.Normal)
            Entries.handOverAsScan(line);
    }
    /// The line doesn't count yet, as one before it was refused.
    function keep(line: string) {
        input.isTyped = input.text === line;
    }
    /// A label takes the place of what is typed, or names the same.
    function giveWay() {
        input.isTyped = input.isMidLine = false;
        take(write(input.valueBefore));
    }
    function clear() {
        input.clear();
        take("");
        show();
    }

    implicitWidth: Theme.entryMinimumWidth
    implicitHeight: Theme.comboHeight
    onIsUnfinishedChanged: {
        if (isUnfinished)
            Entries.begin(root);
    }
    // The answer to one item may come while the next is being scanned.
    onValueChanged: {
        if (keepsFocus && input.activeFocus && input.isMidLine && input.text !== "")
            input.isAheadOfValue = true;
        else
            show();
        if (!input.isTaking && !input.isAheadOfValue) {
            input.isTyped = false;
            input.refusals = Entries.refusals();
        }
    }

    InputFrame {
        id: frame
        anchors.fill: parent
        active: input.activeFocus
    }

    T.TextField {
        id: input

        property string previous
        /// The next tap selects all: since the focus, the text or Return came nothing was typed, and only a password was
        /// tapped. Nobody sets a cursor among its dots.
        property bool isUntouched: false
        /// Something was typed since the focus came, or since Return.
        property bool isMidLine: false
        /// The value comes from what was typed since Return, and before that it was this. KeyboardWedge sets it back when
        /// it takes a scan out.
        property bool isTyped: false
        property var valueBefore
        /// And perhaps it wasn't accepted: something was refused after its Return, or after its scan.
        property bool wasRefused: false
        property int refusals: -1
        property bool isTaking: false
        /// The value has changed meanwhile, and isn't shown.
        property bool isAheadOfValue: false
        /// It has given up the focus with its line.
        property bool isDone: false
        /// The operator is in another window, and will go on here.
        property bool isAway: false

        function selectUnlessTyping() {
            if (activeFocus && !isMidLine)
                selectAll();
        }
        function take() {
            isTaking = true;
            root.take(text);
            isTaking = false;
        }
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
        opacity: enabled ? 1 : Theme.disabledOpacity
        font.family: Theme.family
        font.pixelSize: Theme.defaultSize
        font.capitalization: root.upperCase ? Font.AllUppercase : Font.MixedCase
        inputMethodHints: root.numericKeyboard ? Qt.ImhPreferNumbers : Qt.ImhNone
        selectByMouse: true
        selectionColor: Theme.accent
        selectedTextColor: "white"

        onActiveFocusChanged: {
            const isOfWindow = focusReason === Qt.ActiveWindowFocusReason;
            const comesBack = activeFocus && isOfWindow && isAway;
            isAway = !activeFocus && isOfWindow;
            if (isAway || comesBack)
                return;
            if (isAheadOfValue)
                take();
            isMidLine = isAheadOfValue = isDone = false;
            if (activeFocus)
                selectAll();
            isUntouched = activeFocus;
            if (activeFocus)
                return;
            root.judge(text);
            root.show();
            cursorPosition = 0;
        }
        // A tap also sets the cursor, and may do so after this. The next number would be added to the last.
        onReleased: {
            if (isUntouched) {
                selectAll();
                Qt.callLater(selectUnlessTyping); // qmllint disable type
            }
            isUntouched = isUntouched && echoMode !== TextInput.Normal;
        }
        onTextEdited: {
            if (!isMidLine)
                root.settled = root.value;
            isMidLine = text !== ""; // a scan leaves an empty entry empty
            isUntouched = false;
            const shaped = root.shape(text, previous);
            if (shaped !== text)
                change(shaped);
            if (text === previous)
                return;
            previous = text;
            if (!isTyped) {
                valueBefore = root.value;
                wasRefused = refusals >= 0 && refusals !== Entries.refusals();
            }
            isTyped = true;
            take();
            root.show();
            isAheadOfValue = false;
        }
        onAccepted: root.complete(text)
        // The next key replaces it all.
        onSelectedTextChanged: {
            if (selectedText !== "" && selectedText === text)
                isMidLine = false;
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
