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

    function toTop() {
        contentY = 0;
    }

    /// Scrolls as little as it takes to see an item whole.
    function reveal(item: Item) {
        const place = column.mapFromItem(item, 0, 0, item.width, item.height);
        const wanted = Math.min(place.y, Math.max(contentY, place.y + place.height - height));
        // It may lie far down in a list that scrolls by itself.
        contentY = Math.max(0, Math.min(wanted, contentHeight - height));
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

    onFocusItemChanged: {
        if (focusItem && holds(focusItem))
            reveal(focusItem);
    }

    StackBox {
        id: column

        height: Math.max(implicitHeight, view.height)
        width: view.width
    }
}
