import Quorvel.Core

/// The fruit size of a drop in the two colours by which operators know it.
DropTile {
    /// A GraderDropData.
    required property var drop

    caption: AppResources.Size
    ground: Convert.toColor(drop.FruitSizeBackColor)
    ink: Convert.toColor(drop.FruitSizeForeColor)
    value: drop.FruitSize
}
