import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A pallet's market, internal and blocked holds, one below the other. Takes MarketHolds, InternalHolds and BlockedHolds
/// of its context.
StackBox {
    id: panel

    property var context: undefined

    HoldBox {
        caption: AppResources.LMarket.toUpperCase()
        holds: panel.context?.MarketHolds
        objectName: "MarketHolds"
    }
    HoldBox {
        caption: AppResources.INTERNAL
        holds: panel.context?.InternalHolds
        objectName: "InternalHolds"
    }
    HoldBox {
        caption: AppResources.BLOCKED
        holds: panel.context?.BlockedHolds
        objectName: "BlockedHolds"
    }
}
