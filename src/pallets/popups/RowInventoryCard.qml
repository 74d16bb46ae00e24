import QtQuick
import Quorvel.Design

/// A pallet or a bin that stands in a row of the room.
StackBox {
    id: card

    property var row: undefined
    readonly property bool isPallet: row?.IsPallet ?? false

    component Caption: CaptionLabel { lines: 1 }
    component Value: CaptionLabel {
        bold: true
        lines: 1
    }

    orientation: Qt.Horizontal

    JexIcon {
        iconSource: card.isPallet ? "kiwipallet" : "bin"
        size: 36
    }
    StackBox {
        StackBox.expand: true
        spacing: 2

        StackBox {
            orientation: Qt.Horizontal

            Caption { text: card.isPallet ? "Pallet:" : "Bin:" }
            Value { fontSize: Theme.subtitleSize; objectName: "ItemName"; text: card.row?.ItemName }
        }
        MaterialMnemonicControl {
            context: ({
                Brand: card.row?.BrandCode,
                Variety: card.row?.VarietyCode,
                VarietyBackColor: card.row?.VarietyBackColor,
                FruitClass: card.row?.FruitClassCode,
                GrowMethod: card.row?.GrowingMethodCode,
                FruitSize: card.row?.FruitSizeCode,
                FruitSizeBackColor: card.row?.FruitSizeBackColor,
                FruitSizeTextColor: card.row?.FruitSizeTextColor,
                PackType: card.row?.PackType
            })
            isCompact: true
            visible: card.isPallet
        }
        StarGrid {
            columns: "auto,*,auto,*"
            rowSpacing: 2
            visible: !card.isPallet

            Caption { text: "Kpin:" }
            Value { StarGrid.column: 1; text: card.row?.Kpin }
            Caption { StarGrid.row: 1; text: "Bin Lot:" }
            Value { StarGrid.column: 1; StarGrid.row: 1; text: card.row?.BinLot }
            Caption { StarGrid.column: 2; text: "Produce:" }
            Value { StarGrid.column: 3; text: card.row?.ProduceCode }
            Caption { StarGrid.column: 2; StarGrid.row: 1; text: "Variety:" }
            Value { StarGrid.column: 3; StarGrid.row: 1; text: card.row?.VarietyCode }
        }
    }
}
