import QtQuick
import Quorvel.Design
import Quorvel.Features.Packtype

/// One attribute: its caption, and the box that shows its code. The open list has the descriptions too.
FormGrid {
    id: row

    required property PackTypeAttribute attribute
    property alias caption: label.text
    property alias automationId: box.automationId
    property alias watermark: box.watermark
    property alias displayMember: box.displayMember
    property alias listColumns: box.columns

    /// The operator has changed it.
    signal edited

    columns: "160,*"

    CaptionLabel { id: label }
    ComboSelect {
        id: box

        displayMember: "Code"
        hasCodeColumn: true
        items: row.attribute.Options
        listWidth: 300
        selectedItem: row.attribute.Selected
        watermark: `Select ${row.caption}`
        onEdited: {
            row.attribute.Selected = selectedItem;
            row.edited();
        }
    }
}
