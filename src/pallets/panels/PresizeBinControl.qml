import QtQuick
import Quorvel.Design

/// A presize bin as the packhouse knows it. Its context is the record of the bin.
FrameBox {
    id: panel

    property var context: undefined

    look: Theme.defaultFrameStyle
    padding: 5

    FormGrid {
        columns: "50*,50*"
        rows: "110,110"

        IndicatorTile {
            caption: "NSS LABEL TYPE"
            color: "#0000cd"
            value: panel.context?.NssLabelTypeDescription
        }
        IndicatorTile {
            caption: "REJECT CATEGORY"
            color: "#b8860b"
            value: panel.context?.RejectCategoryDescription
        }
        IndicatorTile {
            StarGrid.columnSpan: 2
            caption: "LAST KNOWN LOCATION"
            color: "#ef9a99"
            value: panel.context?.LastLocation
        }
    }
}
