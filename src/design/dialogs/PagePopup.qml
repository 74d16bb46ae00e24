import QtQuick
import Quorvel.Design

/// What lies over its page until it is closed. It takes no room where it is written; no tap passes it, and the back key
/// is its own. `open()` brings it up; the root of a page's layout has `isOpen: true` instead.
///
/// It belongs to the page: alerts and dialogs that come later lie above it. The toolkit's popups would cover them.
FocusScope {
    id: popup

    property bool isOpen: false
    property color veil: "#33000000"
    property Item focusBefore: null

    signal opened
    signal closed
    signal backPressed
    /// A tap that hit nothing of what it shows.
    signal tappedBeside

    function open(): void {
        if (isOpen)
            return;
        focusBefore = Window.activeFocusItem;
        parent = place();
        z = 1 + Math.max(...Array.from(parent.children).filter(other => other.visible).map(other => other.z), 0);
        isOpen = true;
        forceActiveFocus();
        opened();
    }
    function close(): void {
        if (!isOpen)
            return;
        isOpen = false;
        focus = false;
        Entries.giveFocusBack(focusBefore);
        closed();
    }
    /// The whole page, or the window where there are no pages.
    function place(): Item {
        let item = parent;
        while (item.parent && item.objectName !== "page")
            item = item.parent;
        return item;
    }
    function isBackKey(key: int): bool {
        return key === Qt.Key_Escape || key === Qt.Key_Back;
    }

    Keys.onPressed: event => {
        if (!isBackKey(event.key))
            return;
        event.accepted = true;
        backPressed();
    }
    Ground.coversPage: true
    height: parent?.height ?? 0
    visible: isOpen
    width: parent?.width ?? 0

    Rectangle {
        anchors.fill: parent
        color: popup.veil
    }
    Cover {
        onTappedBeside: popup.tappedBeside()
    }
}
