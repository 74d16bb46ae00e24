import QtQuick
import Quorvel.Design

/// A field bin as the packhouse knows it. Its context is the record of the bin; without one the tiles are empty.
FrameBox {
    id: panel

    property var context: undefined

    /// A bin that was never received or picked has no such day.
    function day(date: var): string {
        return date && !date.isDefault() ? date.format("dd/MM/yyyy") : "";
    }

    look: Theme.defaultFrameStyle
    padding: 5

    FormGrid {
        columns: "50*,50*"
        rows: "110,110,110,125"

        IndicatorTile { caption: "LAST KNOWN LOCATION"; color: "#ef9a99"; value: panel.context?.LastLocation }
        IndicatorTile {
            caption: "DOCKET NUMBER"
            color: "#0000cd"
            value: panel.context?.DocketNumber
        }
        IndicatorTile { caption: "BIN LOT"; color: "#b8860b"; value: panel.context?.BinLotCode }
        IndicatorTile {
            caption: "RECEIPT DATE"
            color: "#9933ff"
            objectName: "InventoryMovementDate"
            value: panel.day(panel.context?.InventoryMovementDate)
        }
        IndicatorTile {
            caption: "PICK DATE"
            color: "#3399cc"
            objectName: "PickDate"
            value: panel.day(panel.context?.PickDate)
        }
        IndicatorTile {
            caption: "VARIETY"
            color: "#33cc99"
            value: panel.context?.VarietyCode
        }
        IndicatorTile { caption: "BIN TYPE"; color: "#008000"; value: panel.context?.PalletTypeCode }
        IndicatorTile {
            caption: "STORE METHOD"
            color: "#fbd600"
            value: panel.context?.StorageMethodCode
        }
    }
}
