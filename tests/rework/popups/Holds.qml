import QtQuick
import Quorvel.Design
import Quorvel.Rework

StackBox {
    color: Theme.page

    HoldPopup {
        vm: ({
            CanShowHoldPopup: true, SourcePalletNumber: "14000019", SourceMarketHolds: "EU,JP",
            SourceInternalHolds: "SOFT", DestPalletNumber: "14000004", DestBlockedHolds: "CLAIM"
        })
    }
}
