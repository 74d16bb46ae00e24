pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A record as a card: a title, icons, a mark when it can be chosen, lines in two columns, a footer, up to two buttons.
ElevatedFrame {
    id: frame

    required property DynamicCellDataModel card
    readonly property var places: placesOf(card.CellContent)

    signal cardClicked(card: DynamicCellDataModel)
    signal menuIconClicked(index: int, card: DynamicCellDataModel)

    /// Lines fill two columns row by row; a wide one that no longer fits begins the next row.
    function placesOf(lines: ObservableList): var {
        const places = [];
        let row = 0;
        let column = 0;
        for (let i = 0; i < lines.count; ++i) {
            const span = Math.max(1, Math.min(2, lines.get(i).ColumnSpan));
            if (column + span > 2) {
                ++row;
                column = 0;
            }
            places.push({ row: row, column: column, span: span });
            column += span;
        }
        return places;
    }

    objectName: "card"
    padding: 16

    TapHandler {
        onTapped: frame.cardClicked(frame.card)
    }
    StackBox {
        spacing: 6

        StarGrid {
            columns: "*,auto,auto"

            JexFramedCardCell {
                boxBackColour: frame.card.CellTitle.BackColor
                headerText: frame.card.CellTitle.CellHeader
                headerValue: frame.card.CellTitle.CellValue
                visible: frame.card.CellTitle.CellValue !== ""
            }
            Row {
                StarGrid.align: Qt.AlignRight | Qt.AlignTop
                StarGrid.column: 1
                spacing: 12

                IconButtonGroup {
                    itemsSource: frame.card.IconList
                    state: frame.card
                    visible: frame.card.ShowIcons
                }
                IconButton {
                    automationId: "card_sync"
                    iconSource: "icon_card_sync"
                    size: 20
                    visible: !frame.card.ShowIcons && frame.card.IsShowSynced
                    onClicked: frame.menuIconClicked(DynamicCellDataModel.Sync, frame.card)
                }
                IconButton {
                    automationId: "card_menu"
                    iconSource: frame.card.MenuImageSource
                    size: 20
                    visible: !frame.card.ShowIcons && frame.card.IsShowMenuIcon
                    onClicked: frame.menuIconClicked(DynamicCellDataModel.Meatball, frame.card)
                }
            }
            JexIcon {
                StarGrid.align: Qt.AlignTop
                StarGrid.column: 2
                iconSource: "icon_%1_%2".arg(frame.card.IsSingleSelect ? "radio" : "check_box")
                                        .arg(frame.card.IsSelected ? "checked" : "unchecked")
                size: 24
                visible: frame.card.IsSelectable
            }
        }
        Rectangle {
            color: Theme.line
            implicitHeight: 1
            visible: frame.card.IsShowHeaderDelimiter
        }
        StarGrid {
            columnSpacing: 6
            columns: "*,*"
            rowSpacing: 10

            Repeater {
                model: frame.card.CellContent

                delegate: JexFramedCardCell {
                    required property int index
                    required property DynamicCellElementModel modelData

                    StarGrid.column: frame.places[index]?.column ?? 0
                    StarGrid.columnSpan: frame.places[index]?.span ?? 1
                    StarGrid.row: frame.places[index]?.row ?? 0
                    boxBackColour: modelData.BackColor
                    headerText: modelData.CellHeader
                    headerValue: modelData.CellValue
                    isValueBold: modelData.IsValueBold
                    isValueItalic: modelData.ValueFontStyle === DynamicCellElementModel.Italic
                }
            }
        }
        Rectangle {
            color: Theme.line
            implicitHeight: 1
            visible: frame.card.IsShowFooterDelimiter
        }
        JexFramedCardCell {
            boxBackColour: frame.card.CellFooter.BackColor
            headerText: frame.card.CellFooter.CellHeader
            headerValue: frame.card.CellFooter.CellValue
            visible: !isBlank(headerText) || !isBlank(headerValue)
        }
        Row {
            StackBox.align: Qt.AlignRight
            spacing: 12
            topPadding: 12
            visible: frame.card.ShowActionButtons

            JexRoundedButton {
                buttonType: ControlType.JexRoundedButtonType.PrimaryOutline
                text: frame.card.SecondaryActionButtonText
                visible: frame.card.ShowSecondaryActionButton
                onClicked: frame.card.tapSecondaryActionButton()
            }
            JexRoundedButton {
                text: frame.card.PrimaryActionButtonText
                visible: frame.card.ShowPrimaryActionButton
                onClicked: frame.card.tapPrimaryActionButton()
            }
        }
    }
}
