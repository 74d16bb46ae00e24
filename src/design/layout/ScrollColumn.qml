import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// Children one below the other that scroll when they need more height than there is. With room to spare they fill it:
/// a list in it may `StackBox.expand`.
Flickable {
    id: view

    default property alias content: column.data
    property alias spacing: column.spacing
    property alias padding: column.padding
    readonly property Item focusItem: Window.activeFocusItem
    /// Keeps what the operator types into in sight while the page grows, until they scroll away from it.
    property bool followsFocus: false
    /// In notes.
    readonly property rect cursor: (focusItem as TextEdit)?.cursorRectangle ?? Qt.rect(0, 0, 0, 0)
    readonly property bool isSteered: Steering.byKeys
    /// By the on-screen keyboard, when the height last changed.
    property real covered: 0

    function toTop() {
        followsFocus = false;
        contentY = 0;
    }

    /// Scrolls as little as it takes to see an item whole, or only a part of it.
    function reveal(item: Item, part = Qt.rect(0, 0, item.width, item.height)) {
        const place = column.mapFromItem(item, part);
        const wanted = Math.min(place.y, Math.max(contentY, place.y + place.height - height));
        // It may lie far down in a list that scrolls by itself.
        contentY = Math.max(0, Math.min(wanted, contentHeight + bottomMargin - height));
    }

    /// Then the page stays where it is, or the next tap would meet another row or tick.
    function isRowTapped(): bool {
        return followsFocus && !isSteered
            && (focusItem instanceof DataGrid || focusItem.parent instanceof ToggleInput);
    }

    /// Of the empty strip that the on-screen keyboard has left below, only what is in sight remains.
    function trimStrip() {
        bottomMargin = Math.max(0, Math.min(bottomMargin, contentY + height - contentHeight));
    }

    function followFocus() {
        followsFocus = focusItem !== null && holds(focusItem);
        if (!followsFocus)
            bottomMargin = 0;
        revealFocus();
    }

    function revealFocus() {
        if (!followsFocus || isRowTapped())
            return;
        if (focusItem instanceof TextEdit)
            reveal(focusItem, cursor);
        else
            reveal(frameOf(focusItem));
    }

    /// With the caption above an input and the message below it.
    function frameOf(input: Item): Item {
        for (let outer = input; outer && outer !== column; outer = outer.parent)
            if (outer instanceof JexInputTemplate)
                return outer;
        return input;
    }

    function holds(item: Item): bool {
        while (item && item !== column)
            item = item.parent;
        return item === column;
    }

    T.ScrollBar.vertical: AppScrollBar { implicitWidth: 4; padding: 0 } // slim: it lies on the edge of the content
    boundsBehavior: Flickable.StopAtBounds
    clip: true
    contentHeight: column.height
    contentWidth: width
    implicitHeight: column.implicitHeight
    implicitWidth: column.implicitWidth

    onContentHeightChanged: revealFocus()
    onContentYChanged: trimStrip()
    onCursorChanged: followFocus()
    onFocusItemChanged: followFocus()
    onHeightChanged: {
        if (isRowTapped())
            bottomMargin += covered;
        trimStrip();
        covered = T.ApplicationWindow.footer?.height ?? 0;
        revealFocus();
    }
    onIsSteeredChanged: revealFocus()
    onMovementStarted: followsFocus = false

    StackBox {
        id: column

        height: Math.max(implicitHeight, view.height)
        width: view.width
    }
}
