pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The cards of a list as a table: a line for each card, a column for each heading of the first one.
DataGrid {
    id: table

    required property ListViewModel viewModel
    readonly property ObservableList cards: viewModel.DataSource
    readonly property var headings: {
        const first = cards.count > 0 ? cards.get(0) : null;
        const headings = first ? elementsOf(first).map(element => element.CellHeader) : [];
        return headings.filter((heading, i) => heading.trim() !== "" && headings.indexOf(heading) === i);
    }

    function elementsOf(card: DynamicCellDataModel): var {
        const lines = Array.from({ length: card.CellContent.count }, (_, i) => card.CellContent.get(i));
        return [card.CellTitle, ...lines, card.CellFooter];
    }

    font.pixelSize: 16
    headerColor: Theme.page
    headerInk: Theme.dark ? Theme.mutedInk : "#818e97"
    headerHeight: 50
    rowColors: Theme.dark ? [Theme.page, "#3d3d3d"] : ["white", "#f2f1f7"]
    rowHeight: 64
    rows: cards
    sizer: GridColumn.Auto
    sortable: true

    onLongPressed: card => viewModel.menuIconTapped(DynamicCellDataModel.Meatball, card)
    onTapped: card => viewModel.cardTapped(card)

    readonly property Instantiator columnMaker: Instantiator {
        model: table.headings

        delegate: GridColumn {
            required property string modelData

            header: modelData
            value: card => table.elementsOf(card).find(element => element.CellHeader === modelData)?.CellValue ?? ""
        }
        onObjectAdded: (index, column) => table.insertColumn(index, column)
        onObjectRemoved: (index, column) => table.removeColumn(column)
    }
}
