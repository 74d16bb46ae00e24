import QtQuick
import Quorvel.Design

/// Says of its parent that it lies over the page. While that is the topmost such thing, Tab goes round inside it and
/// spinners beneath it stand still.
Item {
    id: cover

    /// Lies above popups and dialogs, also those that come later.
    property bool isAlert: false
    readonly property bool isOpen: visible && enabled

    function tab(isForward: bool): void {
        const focused = Window.activeFocusItem;
        const seen = new Set();
        let item = (Covers.hide(focused) ? parent : focused).nextItemInFocusChain(isForward);
        while (item && Covers.hide(item) && !seen.has(item)) {
            seen.add(item);
            item = item.nextItemInFocusChain(isForward);
        }
        if (item && !Covers.hide(item))
            item.forceActiveFocus(isForward ? Qt.TabFocusReason : Qt.BacktabFocusReason);
    }

    Component.onCompleted: Covers.note(cover, isOpen)
    Component.onDestruction: Covers.note(cover, false)
    onIsOpenChanged: Covers.note(cover, isOpen)

    Shortcut {
        enabled: Covers.top === cover.parent
        sequence: "Tab"
        onActivated: cover.tab(true)
    }
    Shortcut {
        enabled: Covers.top === cover.parent
        sequences: ["Backtab", "Shift+Backtab"]
        onActivated: cover.tab(false)
    }
}
