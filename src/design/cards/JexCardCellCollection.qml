pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A card with a menu, a title, its lines two by two, and a footer on its colour.
Rectangle {
    id: frame

    required property DynamicCellDataModel card

    signal cardClicked(card: DynamicCellDataModel)
    signal meatballClicked(card: DynamicCellDataModel)

    border.color: Theme.line
    color: Theme.dark ? "#3d3d3d" : "white"
    implicitHeight: content.implicitHeight + 32
    implicitWidth: 300
    radius: 5

    TapHandler {
        onTapped: frame.cardClicked(frame.card)
    }
    StackBox {
        id: content

        spacing: 16
        width: parent.width - 32
        x: 16
        y: 16

        JexCellBase {
            heading: frame.card.CellTitle.CellHeader
            value: frame.card.CellTitle.CellValue
            visible: heading !== ""
        }
        StarGrid {
            columns: "*,*"
            spacing: 16

            Repeater {
                model: frame.card.CellContent

                delegate: JexCellBase {
                    required property int index
                    required property DynamicCellElementModel modelData

                    StarGrid.column: index % 2
                    StarGrid.row: Math.floor(index / 2)
                    heading: modelData.CellHeader
                    value: modelData.CellValue
                }
            }
        }
        JexFramedCellLabel {
            boxBackColour: frame.card.CellFooter.BackColor
            boxCornerRadius: 6
            headerText: frame.card.CellFooter.CellValue
            visible: headerText !== ""
        }
    }
    IconButton {
        anchors.margins: 16
        anchors.right: parent.right
        anchors.top: parent.top
        iconSource: "menu_16_grey.png"
        size: 20
        onClicked: frame.meatballClicked(frame.card)
    }
}
