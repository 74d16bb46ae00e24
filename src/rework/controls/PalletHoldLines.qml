import QtQuick
import Quorvel.Design

/// The holds of a pallet's header, which may be absent, in three short lines.
StarGrid {
    id: lines

    required property var pallet

    columns: "100,*"
    rowSpacing: 2

    CaptionLabel { text: "Internal" }
    CaptionLabel { StarGrid.column: 1; bold: true; text: lines.pallet?.InternalHolds }
    CaptionLabel { StarGrid.row: 1; text: "Blocked" }
    CaptionLabel { StarGrid.column: 1; StarGrid.row: 1; bold: true; text: lines.pallet?.BlockedHolds }
    CaptionLabel { StarGrid.row: 2; text: "Market" }
    CaptionLabel { StarGrid.column: 1; StarGrid.row: 2; bold: true; text: lines.pallet?.MarketHolds }
}
