import QtQuick
import Quorvel.Design

/// One choice of a label's panel, after its caption.
FormGrid {
    id: row

    property alias caption: label.text
    property alias automationId: box.automationId
    property alias items: box.items
    property alias displayMember: box.displayMember
    property alias selectedItem: box.selectedItem
    property alias watermark: box.watermark

    /// The operator chose this item: store it.
    signal chosen(item: var)

    columns: "120,*"

    CaptionLabel { id: label }
    ComboSelect {
        id: box

        onEdited: row.chosen(selectedItem)
    }
}
