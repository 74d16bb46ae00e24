pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Core
import Quorvel.Design

/// The cards of a list in equal columns; each line is as high as its highest card.
ListView {
    id: view

    required property ListViewModel viewModel
    readonly property ObservableList cards: viewModel.DataSource
    readonly property int columns: Math.max(1, viewModel.MaximumColumns)
    readonly property int lineCount: Math.ceil(cards.count / columns)

    /// Lines come and go at the end. With a plain number as its model the view would begin anew, at the top.
    function fitLines(): void {
        if (lines.count > lineCount)
            lines.remove(lineCount, lines.count - lineCount);
        else if (lines.count < lineCount)
            lines.append(Array(lineCount - lines.count).fill({ isLine: true }));
    }

    boundsBehavior: Flickable.StopAtBounds
    clip: true
    highlightResizeDuration: 0
    model: ListModel {
        id: lines
    }
    spacing: 12
    topMargin: 4

    Component.onCompleted: {
        viewModel.fitColumns(width);
        fitLines();
    }
    onLineCountChanged: fitLines()
    onWidthChanged: viewModel?.fitColumns(width)

    T.ScrollBar.vertical: AppScrollBar {}
    delegate: StarGrid {
        id: line

        required property int index

        columns: Array(view.columns).fill("*").join()
        spacing: 12
        width: view.width - 16
        x: 4

        Repeater {
            model: line.index < 0 ? 0 : Math.max(0, Math.min(view.columns, view.cards.count - line.index * view.columns))

            delegate: JexCardCell {
                id: cell

                required property int index

                /// Also shows another card in the old one's place, of which the length of the list tells nothing.
                function renew(): void {
                    // A row of cards that is being taken down hears of the change too.
                    if (line)
                        cell.card = view.cards.get(line.index * view.columns + index) ?? cell.card;
                }

                StarGrid.column: index
                card: view.cards.get(line.index * view.columns + index)
                onCardClicked: card => view.viewModel.cardTapped(card)
                onMenuIconClicked: (item, card) => view.viewModel.menuIconTapped(item, card)

                Connections {
                    function onDataChanged(): void {
                        cell.renew();
                    }
                    function onModelReset(): void {
                        cell.renew();
                    }
                    function onRowsInserted(): void {
                        cell.renew();
                    }
                    function onRowsMoved(): void {
                        cell.renew();
                    }
                    function onRowsRemoved(): void {
                        cell.renew();
                    }

                    target: view.cards
                }
            }
        }
    }
}
