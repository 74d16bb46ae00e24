import QtQuick
import Quorvel.Core
import Quorvel.Design

/// How much fruit a pallet holds.
TileRow {
    id: panel

    property var packs: undefined
    property var fruit: undefined
    property var totalFruit: undefined
    property var fruitPerPack: undefined

    component Count: InfoTile { valueSize: Theme.subtitleSize }

    Count { caption: AppResources.PACK_COUNT; value: Numbers.show(panel.packs ?? 0) }
    Count { caption: AppResources.FRUIT; value: Numbers.show(panel.fruit ?? 0) }
    Count { caption: AppResources.TOTAL_FRUIT; value: Numbers.show(panel.totalFruit ?? 0) }
    Count { caption: AppResources.FRUIT_PER_PACK; value: Numbers.show(panel.fruitPerPack ?? 0) }
}
