pragma Singleton
import QtQuick

/// The popups, dialogs and alerts that are open in the window.
QtObject {
    /// Their `Cover`s, in the order in which they came.
    property var open: []
    /// The one that the operator has to deal with, or null while the page is free.
    readonly property Item top: (open.find(cover => cover.isAlert) ?? open[open.length - 1])?.parent ?? null

    function note(cover: Item, isOpen: bool): void {
        const others = open.filter(other => other !== cover);
        if (isOpen || others.length < open.length)
            open = isOpen ? others.concat([cover]) : others;
    }
    /// Whether something is open that this item is no part of.
    function hide(item: Item): bool {
        while (top && item && item !== top)
            item = item.parent;
        return !!top && item !== top;
    }
}
