import QtQuick
import Quorvel.Design

/// One choice in a page's title bar.
HintFrame {
    id: picker

    property alias automationId: box.automationId
    property alias items: box.items
    property alias columns: box.columns
    property alias displayMember: box.displayMember
    property alias selectedItem: box.selectedItem
    property alias watermark: box.watermark
    property alias listWidth: box.listWidth

    /// The operator chose this item: store it.
    signal chosen(item: var)

    StackBox.expand: true
    StackBox.preferredWidth: 100
    isOnBar: true

    ComboSelect {
        id: box

        displayMember: "Description"
        hasCodeColumn: displayMember === "Code"
        isCompact: true
        listWidth: 250
        onEdited: picker.chosen(selectedItem)
    }
}
