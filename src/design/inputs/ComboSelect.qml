pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// Chooses one item of a list, or several. `selectionChanged` comes whoever changed the selection, once it has reached
/// the view model, and never for the item that was selected before.
///
/// When the list is replaced by one without the selected item, the watermark shows again; the view model hears nothing.
InputItem {
    id: root

    property alias items: choices.items
    /// The field that stands for an item; leave it out for plain texts.
    property alias displayMember: choices.displayMember
    property alias selectedItem: root.value
    property alias selectedItems: root.value
    property var watermark
    /// The open list shows the fields Code and Description instead of the display member.
    property bool hasCodeColumn: false
    /// The fields that the open list shows side by side; one without a width is as wide as its text and `suffix`.
    /// A date is written in its column's `format`.
    property var columns: hasCodeColumn ? [{ member: "Code" }, { member: "Description" }] : [{ member: displayMember }]
    property real listWidth: 0
    /// What the open list says while there is nothing in it. A filter needs no list.
    property string emptyText: isFilter ? "" : "Nothing to choose from"
    /// Typing narrows the list down.
    property bool isEditable: Theme.allowFiltering || isFilter
    property alias findsWithin: choices.findsWithin
    /// Makes it a filter: any text stays, the list only proposes some, and nothing is selected.
    ///
    ///     filterText: root.vm.ShipFilter
    ///     onTypingPaused: text => root.vm.ShipFilter = text
    property var filterText: undefined
    readonly property bool isFilter: filterText !== undefined
    property alias editText: input.text
    /// Several items can be chosen; they leave the list, and `selectedItems` holds them.
    property bool isMultiple: false
    /// The open list leaves out the item that is chosen.
    property bool hidesSelected: false
    /// Several items stand in the box one by one, each with a cross, instead of joined by commas.
    property bool hasTokens: false
    /// The small look of title bars: white on the bar's own colour.
    property bool isCompact: false
    property alias isBare: frame.isBare
    property alias isWrong: frame.isWrong
    property alias statusColor: frame.tint
    property alias fontSize: input.font.pixelSize
    /// Made when it first opens: a page has many combo boxes, and most stay closed.
    property ComboList dropDown: null
    readonly property bool isOpen: dropDown?.visible ?? false

    signal selectionChanged(item: var)
    /// Before the operator's choice is taken: set `change.cancel` to keep the old one.
    signal selectionChanging(change: var)
    /// Nothing was typed for a moment. A filter also tells so what was taken from the list, or cleared.
    signal typingPaused(text: string)

    readonly property color ink: isCompact ? "white" : frame.ink
    readonly property var chosen: isMultiple ? choices.rowsOf(value) : []
    readonly property bool isEmpty: isMultiple ? chosen.length === 0 : !choices.has(value)

    function open() {
        choices.filter = "";
        openAt(isMultiple ? -1 : choices.rowOf(value));
    }
    function openAt(row: int) {
        dropDown = dropDown ?? listComponent.createObject(root, { choices: choices });
        dropDown.openAt(row);
    }
    function choose(item: var) {
        if (!isMultiple)
            dropDown?.close();
        if (isEditable)
            focus = false; // or the next scan would be typed in here
        if (isFilter)
            propose(choices.textOf(item));
        else if (isMultiple || !choices.isSame(item, value))
            change(isMultiple ? chosen.concat([item]) : item);
        show();
    }
    function remove(item: var) {
        change(chosen.filter(other => !choices.isSame(other, item)));
    }
    function clear() {
        if (isFilter) {
            propose("");
            return;
        }
        input.clear();
        if (isMultiple || choices.has(value)) // else only letters stood there
            change(isMultiple ? [] : choices.nothing());
        show();
    }
    function propose(text: string) {
        input.text = text;
        typing.restart();
    }
    function change(selection: var) {
        const change = { item: selection, cancel: false };
        selectionChanging(change);
        if (!change.cancel)
            enter(selection);
    }
    function show() {
        if (isFilter)
            return;
        typing.stop();
        if (isMultiple)
            input.text = hasTokens ? "" : chosen.map(item => choices.textOf(item)).join(",");
        else
            input.text = choices.has(value) ? choices.textOf(value) : "";
        input.cursorPosition = 0;
    }

    implicitWidth: Theme.entryMinimumWidth
    implicitHeight: isCompact ? 24 : Math.max(Theme.comboHeight, hasTokens ? tokens.height + 8 : 0)
    onValueChanged: {
        show();
        if (!isLosing)
            selectionChanged(value);
    }
    onChosenChanged: if (isMultiple) show()
    onFilterTextChanged: if (input.text !== (filterText ?? "")) input.text = filterText ?? ""
    Component.onCompleted: show()

    ChoiceList {
        id: choices
        taken: root.isMultiple ? root.value : root.hidesSelected && root.value ? [root.value] : undefined
        onItemsChanged: root.show()
        onDataChanged: if (!input.isTyping) root.show() // also told when a typed letter leaves the same rows
    }

    Timer {
        id: typing
        interval: 300
        onTriggered: root.typingPaused(input.text)
    }

    InputFrame {
        id: frame
        anchors.fill: parent
        isBare: root.isCompact
        active: input.activeFocus || root.isOpen
    }

    T.TextField {
        id: input

        readonly property bool isTyping: activeFocus && !readOnly

        anchors.fill: parent
        focus: true
        readOnly: !root.isEditable || root.isMultiple && !root.hasTokens
        leftPadding: frame.isBare ? 0 : Theme.padding
        rightPadding: arrow.width + (frame.isBare ? 2 : 14) + (clearMark.visible ? clearMark.width + 8 : 0)
        topPadding: 0
        bottomPadding: 0
        verticalAlignment: Text.AlignVCenter
        color: isTyping ? root.ink : "transparent"
        opacity: enabled ? 1 : Theme.disabledOpacity
        font.family: Theme.family
        font.pixelSize: Theme.defaultSize
        cursorVisible: isTyping
        inputMethodHints: Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText | Qt.ImhNoTextHandles
        selectByMouse: !readOnly
        selectionColor: Theme.accent
        selectedTextColor: "white"

        onReleased: {
            if (!isTyping || root.isOpen)
                return;
            selectAll();
            root.open();
        }
        onTextEdited: {
            choices.filter = text;
            root.openAt(text === "" || root.isFilter ? -1 : 0);
            typing.restart();
        }
        onAccepted: {
            if (!isTyping || !Entries.isOnScanningPage(input))
                return;
            const line = text;
            const namesNoItem = !root.isFilter && line !== "" && line === choices.filter && choices.count === 0;
            Entries.leave(input);
            if (namesNoItem)
                Entries.handOverAsScan(line);
        }
        onActiveFocusChanged: {
            if (activeFocus && !readOnly) {
                selectAll();
                // A short tap gives the focus only after it was released.
                if (focusReason === Qt.MouseFocusReason)
                    root.open();
            } else if (!activeFocus) {
                root.dropDown?.close();
                root.show();
            }
        }
        Keys.onPressed: event => {
            const step = event.key === Qt.Key_Down ? 1 : event.key === Qt.Key_Up ? -1 : 0;
            event.accepted = true;
            if (step !== 0 && root.isOpen)
                root.dropDown.currentRow = Math.max(0, Math.min(choices.count - 1, root.dropDown.currentRow + step));
            else if (step !== 0 || event.key === Qt.Key_Space && readOnly)
                root.open();
            else if ([Qt.Key_Return, Qt.Key_Enter].includes(event.key) && root.isOpen && root.dropDown.hasCurrent)
                root.choose(choices.at(root.dropDown.currentRow));
            else if ((event.key === Qt.Key_Escape || event.key === Qt.Key_Back) && root.isOpen)
                root.dropDown.close();
            else
                event.accepted = false;
        }

        PlainText {
            anchors.fill: parent
            anchors.leftMargin: input.leftPadding
            anchors.rightMargin: input.rightPadding
            verticalAlignment: Text.AlignVCenter
            elide: Text.ElideRight
            text: input.text || (root.watermark ?? "")
            visible: (!input.isTyping || input.text === "") && (!root.hasTokens || root.isEmpty)
            color: root.isCompact || input.text !== "" ? root.ink : Theme.mutedInk
            font.pixelSize: input.font.pixelSize
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Theme.captionSize
        }
    }

    OnDemand {
        id: clearMark
        when: root.isEditable && root.enabled && !root.isMultiple && input.text !== ""
        anchors.right: arrow.left
        anchors.rightMargin: 8
        height: parent.height
        visible: when

        ClearMark { onClicked: root.clear() }
    }

    JexIcon {
        id: arrow
        anchors.right: parent.right
        anchors.rightMargin: root.isBare ? 0 : 8
        anchors.verticalCenter: parent.verticalCenter
        size: 16
        iconSource: root.isOpen ? "arrow_up" : "arrow_down"
        color: root.isCompact ? "white" : Theme.mutedInk
    }

    // A finger needs 40 units also where a title bar has only 24.
    MouseArea {
        readonly property real spare: root.isCompact ? Math.max(0, 40 - root.height) / 2 : 0
        x: input.readOnly ? 0 : Math.min(arrow.x, root.width - 40)
        y: -spare
        width: root.width - x
        height: root.height + 2 * spare
        onClicked: {
            if (root.isOpen) {
                root.dropDown.close();
                return;
            }
            input.forceActiveFocus();
            root.open();
        }
    }

    OnDemand {
        id: tokens
        when: root.hasTokens
        visible: input.text === "" // what is typed takes their place
        x: 4
        y: Math.round((root.height - height) / 2)
        width: arrow.x - x

        Flow {
            spacing: 4

            SecondTapGuard { parent: root; shows: root.chosen.length } // the next cross moves to where one was
            Repeater {
                model: root.hasTokens ? root.chosen : []
                delegate: Token {
                    required property int index
                    required property var modelData
                    text: choices.textOf(modelData)
                    maximumWidth: tokens.width
                    onRemoved: root.remove(root.chosen[index]) // the model hands out copies of script objects
                }
            }
        }
    }

    Component {
        id: listComponent

        ComboList {
            columns: root.columns
            emptyText: root.emptyText
            fontSize: root.fontSize
            width: Math.min(Math.max(root.width, root.listWidth), root.Window.width - 2 * margins)
            onChosen: item => root.choose(item)
        }
    }
}
