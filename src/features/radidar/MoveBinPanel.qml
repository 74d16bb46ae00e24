import QtQuick
import Quorvel.Design
import Quorvel.Features.Radidar

/// What is known of the bin on one side of a move.
StackBox {
    id: panel

    /// A BWBinModel, or nothing.
    property var bin: undefined

    RadidarValue { caption: "Material No."; text: panel.bin?.MaterialMnemonic }
    RadidarValue { caption: "Variety"; text: panel.bin?.VarietyCode }
    RadidarValue { caption: "Harvest Date"; text: panel.bin?.EarliestHarvestDateString }
    RadidarValue { caption: "Region"; text: panel.bin?.RegionDescription }
}
