import Quorvel.Core
import Quorvel.Design
import Quorvel.Pallets

CheckedLinesGrid {
    StackBox.expand: true
    objectName: "gridPalletGrowerLines"
    hasFruitColumn: false
    statusWidth: 190
    words: ({ line: AppResources.Grower_Line, packs: AppResources.LPacks, status: AppResources.Condition_Check_Status })
}
