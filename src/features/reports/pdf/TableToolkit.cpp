#include "features/reports/pdf/TableToolkit.h"

std::shared_ptr<PdfGrid> TableToolkit::tableOf(
    int tableId, QObject *sender, const QList<ReportProperty> &properties, const QVariantList &records) const
{
    auto grid = std::make_shared<PdfGrid>();
    if (properties.isEmpty())
        return grid;
    const QList<TableColumn> columns = ColumnListFromProperties(*grid, properties);
    AddTableHeaderToGrid(sender, tableId, *grid, columns);
    AddTableRowsToGrid(sender, tableId, *grid, columns, RowsFromProperties(columns, properties, records));
    return grid;
}

std::shared_ptr<PdfGrid> TableToolkit::CreateTable(
    int tableId, QObject *sender, QList<TableColumn> &columns, const QList<TableRow> &rows) const
{
    auto grid = std::make_shared<PdfGrid>();
    for (TableColumn &column : columns)
        column.PdfGridColumn = &grid->AddColumn(PdfGridColumn::Top);
    AddTableHeaderToGrid(sender, tableId, *grid, columns);
    AddTableRowsToGrid(sender, tableId, *grid, columns, rows);
    return grid;
}

QList<TableColumn> TableToolkit::ColumnListFromProperties(PdfGrid &grid, const QList<ReportProperty> &properties)
{
    QList<TableColumn> columns;
    for (const ReportProperty &property : properties) {
        const bool isVisible = IsColumnVisible(property);
        TableColumn column(property.Name, isVisible ? &grid.AddColumn(PdfGridColumn::Middle) : nullptr);
        column.Caption = property.Caption;
        column.IsVisible = isVisible;
        columns << column;
    }
    return columns;
}

QList<TableRow> TableToolkit::RowsFromProperties(
    const QList<TableColumn> &columns, const QList<ReportProperty> &properties, const QVariantList &records)
{
    QList<TableRow> rows;
    for (const QVariant &record : records) {
        TableRow row{record, {}};
        for (const TableColumn &column : columns) {
            // A column without a field gets an empty cell, or the values after it would slip to the left.
            const auto property = std::ranges::find(properties, column.FieldName, &ReportProperty::Name);
            row.Cells << TableCell{property == properties.end() ? QVariant() : property->GetValue(record)};
        }
        rows << row;
    }
    return rows;
}

void TableToolkit::AddTableHeaderToGrid(
    QObject *sender, int tableId, PdfGrid &grid, const QList<TableColumn> &columns) const
{
    PdfGridRow &header = grid.AddHeader();
    int place = 0;
    for (const TableColumn &column : columns) {
        if (!column.IsVisible)
            continue;
        PdfGridCell &cell = header.Cells.at(place);
        cell.Value = column.Caption;
        cell.Style = {.Borders = PdfBorders::none(),
            .CellPadding = TablePadding,
            .TextBrush = QColor(0x696969),
            .Font = {FontSize, PdfStandardFont::Bold}};
        if (OnTableCellAdded)
            OnTableCellAdded(sender, grid, {tableId, 0, place, cell, column, true, {}});
        ++place;
    }
}

void TableToolkit::AddTableRowsToGrid(
    QObject *sender, int tableId, PdfGrid &grid, const QList<TableColumn> &columns, const QList<TableRow> &rows) const
{
    for (int rowIndex = 0; rowIndex < rows.size(); ++rowIndex) {
        const TableRow &row = rows[rowIndex];
        PdfGridRow &gridRow = grid.AddRow();
        int place = 0;
        for (int columnIndex = 0; columnIndex < columns.size(); ++columnIndex) {
            const TableColumn &column = columns[columnIndex];
            if (!column.IsVisible)
                continue;
            PdfGridCell &cell = gridRow.Cells.at(place);
            cell.Value = row.Cells.value(columnIndex).CellValue;
            cell.Style = {.Borders = PdfBorders::none(), .CellPadding = TablePadding, .Font = {FontSize}};
            if (rowIndex % 2 == 0)
                cell.Style.BackgroundBrush = QColor(0xF2F1F7);
            if (OnTableCellAdded)
                OnTableCellAdded(sender, grid, {tableId, rowIndex, place, cell, column, false, row.DataRow});
            ++place;
        }
    }
}

PdfGridRow &TableToolkit::CreateSummaryRow(PdfGrid &grid) const
{
    PdfGridRow &row = grid.AddRow();
    for (PdfGridCell &cell : row.Cells)
        cell.Style = {.Borders = {.Left = Qt::transparent, .Right = Qt::transparent},
            .CellPadding = TablePadding,
            .Font = {FontSize, PdfStandardFont::Bold}};
    return row;
}
