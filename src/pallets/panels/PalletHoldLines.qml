import QtQuick
import Quorvel.Design

/// The holds of a pallet in three short lines: those of a header, which may be absent, or each given by itself.
StarGrid {
    id: lines

    property var pallet
    property string internalHolds: pallet?.InternalHolds ?? ""
    property string blockedHolds: pallet?.BlockedHolds ?? ""
    property string marketHolds: pallet?.MarketHolds ?? ""
    property string afterCaption: ""

    columns: "100,*"
    rowSpacing: 2

    CaptionLabel { text: "Internal" + lines.afterCaption }
    CaptionLabel { StarGrid.column: 1; bold: true; text: lines.internalHolds }
    CaptionLabel { StarGrid.row: 1; text: "Blocked" + lines.afterCaption }
    CaptionLabel { StarGrid.column: 1; StarGrid.row: 1; bold: true; text: lines.blockedHolds }
    CaptionLabel { StarGrid.row: 2; text: "Market" + lines.afterCaption }
    CaptionLabel { StarGrid.column: 1; StarGrid.row: 2; bold: true; text: lines.marketHolds }
}
