import QtQuick
import Quorvel.Design

/// The holds of a pallet in three short lines: those of a header, which may be absent, or each given by itself.
FormGrid {
    id: lines

    property var pallet
    property string internalHolds: pallet?.InternalHolds ?? ""
    property string blockedHolds: pallet?.BlockedHolds ?? ""
    property string marketHolds: pallet?.MarketHolds ?? ""
    property string afterCaption: ""

    columns: "100,*"
    rowSpacing: 2

    CaptionLabel { text: "Internal" + lines.afterCaption }
    CaptionLabel { bold: true; text: lines.internalHolds }
    CaptionLabel { text: "Blocked" + lines.afterCaption }
    CaptionLabel { bold: true; text: lines.blockedHolds }
    CaptionLabel { text: "Market" + lines.afterCaption }
    CaptionLabel { bold: true; text: lines.marketHolds }
}
