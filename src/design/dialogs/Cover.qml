import QtQuick
import Quorvel.Design

/// Makes its parent lie over the page: no tap passes it. While that is the topmost such thing, Tab goes round inside it
/// and spinners beneath it stand still. What the parent shows stands after it.
Item {
    id: cover

    /// Lies above popups and dialogs, also those that come later.
    property bool isAlert: false
    readonly property bool isOpen: visible && enabled

    /// A tap that hit nothing of what the parent shows.
    signal tappedBeside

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

    anchors.fill: parent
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
    // The rows of a list take a press without keeping it to themselves, and the area below doesn't get it then.
    TapHandler {
        acceptedButtons: Qt.NoButton // or it takes the first finger after a pinch from what stands over it
        gesturePolicy: TapHandler.ReleaseWithinBounds
    }
    MouseArea {
        anchors.fill: parent
        preventStealing: true
        onClicked: tap => {
            if (cover.parent.childAt(tap.x, tap.y) === cover)
                cover.tappedBeside();
        }
        onWheel: wheel => wheel.accepted = true
    }
}
