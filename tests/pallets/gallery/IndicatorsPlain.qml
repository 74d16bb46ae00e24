import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// A pallet that may go, and that little is known of.
StackBox {
    color: Theme.page

    ScrollColumn {
        StackBox.expand: true

        IndicatorControl {
            StackBox.margins: Theme.defaultFrameStyle.margins
            showEPHolds: false
            context: ({ Location: "CS1-03-11-1", LOPriority: "A1", MarketHolds: "JP", PackIso: "26-15" })
        }
    }
}
