import QtQuick
import Quorvel.Core
import Quorvel.Design

/// Where an item belongs, who owns it and how much it holds: packs and fruit of a pallet, the fruit's weight of a
/// multi-grower bin.
FrameBox {
    id: panel

    property var context: undefined
    readonly property bool isMultiGrowerBin: context?.IsMultiGrowerBin ?? true
    readonly property bool isPallet: context?.IsPallet ?? true

    component Caption: CaptionLabel {
        look: Theme.captionBoldLabelStyle
        verticalAlignment: Text.AlignTop
    }
    component Value: BoundText {
        StarGrid.row: 1
        fontSize: Theme.microSize
        verticalAlignment: Text.AlignTop
    }

    look: Theme.defaultFrameStyle

    StackBox {
        CaptionLabel {
            text: AppResources.DETAILS
        }
        StarGrid {
            columns: "20*,40*,20*,20*,20*"
            rowSpacing: 2
            rows: "auto,auto"

            Caption { text: AppResources.SITE }
            Value { values: [panel.context?.Site] }
            Caption { StarGrid.column: 1; text: AppResources.OWNED_BY }
            Value { StarGrid.column: 1; values: [panel.context?.CoolstoreProviderName] }
            Caption { StarGrid.column: 2; text: "FRUIT WEIGHT"; visible: panel.isMultiGrowerBin }
            Value {
                StarGrid.column: 2
                objectName: "FruitWeights"
                values: [panel.context?.FruitWeights]
                visible: panel.isMultiGrowerBin
            }
            Caption { StarGrid.column: 3; text: AppResources.LPacks.toUpperCase(); visible: panel.isPallet }
            Value {
                StarGrid.column: 3
                objectName: "Packs"
                values: [panel.context?.Packs]
                visible: panel.isPallet
            }
            Caption { StarGrid.column: 4; text: AppResources.FRUIT; visible: panel.isPallet }
            Value { StarGrid.column: 4; values: [panel.context?.Fruit]; visible: panel.isPallet }
        }
    }
}
