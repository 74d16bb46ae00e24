import QtQuick
import Quorvel.Design

/// Material, brand, fruit, size, pack type and labelling of a pallet's header, which may be absent.
MaterialStrip {
    required property var pallet

    text: [pallet?.Material, pallet?.Brand, [pallet?.Variety, pallet?.FruitClass, pallet?.GrowingMethod].join(""),
        pallet?.FruitSize, pallet?.PackType, pallet?.LabellingIndicator].join(" ").trim()
}
