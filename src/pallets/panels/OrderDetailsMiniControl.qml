import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A pallet's order and how far it is, small enough for a page's header.
StarGrid {
    id: panel

    property var context: undefined

    component Words: CaptionLabel {
        horizontalAlignment: Text.AlignHCenter
        look: Theme.captionBoldLabelStyle
    }

    columns: "auto,auto"
    rowSpacing: 2
    rows: "auto,auto"

    Words { text: AppResources.ORDER }
    Words { StarGrid.row: 1; text: panel.context?.OrderNumber }
    Words { StarGrid.column: 1; text: AppResources.STATUS }
    Words { StarGrid.column: 1; StarGrid.row: 1; text: panel.context?.AllocatedStatus }
}
