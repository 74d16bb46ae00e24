/*
 * Builds a list as a grid of one column, whose rows hold nested grids with the headers above the
 * values. CreateList goes through the items once, starts a nested grid whenever a line is full,
 * and notes in the items where their cells are. These pointers hold only as long as the grid
 * lives.
 */
#include "features/reports/pdf/ListToolkit.h"

#include "core/errors/Exception.h"

namespace
{
void styleWithoutBorders(PdfGridRow &row, const PdfGridRowStyle &style = {})
{
    row.Style = style;
    for (PdfGridCell &cell : row.Cells)
        cell.Style.Borders = PdfBorders::none();
}

ReportListHeaderValueRowPair addLineOfItems(PdfGrid &list, int itemsPerRow)
{
    const auto group = std::make_shared<PdfGrid>();
    // Columns come before the styles, because styleWithoutBorders reaches only cells that exist by
    // then, and later ones would have black borders.
    for (int i = 0; i < itemsPerRow; ++i)
        group->AddColumn();
    ReportListHeaderValueRowPair pair(group);
    pair.SetHeaderRowStyle({QColor(169, 169, 169)});
    pair.SetValueRowStyle({Qt::black});
    pair.ParentRow = &list.AddRow();
    styleWithoutBorders(*pair.ParentRow);
    // This needs the list's column to be there already. The cell shares ownership of the group, so
    // the header and value cells outlive the pair.
    pair.ParentRow->Cells.front().Grid = group;
    return pair;
}
}

ReportListHeaderValueRowPair::ReportListHeaderValueRowPair(std::shared_ptr<PdfGrid> group)
    : Group(std::move(group))
    , Header(&Group->AddRow())
    , Value(&Group->AddRow())
{
}

void ReportListHeaderValueRowPair::SetHeaderRowStyle(const PdfGridRowStyle &style)
{
    styleWithoutBorders(*Header, style);
}

void ReportListHeaderValueRowPair::SetValueRowStyle(const PdfGridRowStyle &style)
{
    styleWithoutBorders(*Value, style);
}

std::shared_ptr<PdfGrid> ListToolkit::CreateList(
    QList<ReportListItem> &items, int itemsPerRow, const OnCreateListItemEventHandler &onItem) const
{
    if (itemsPerRow < 1)
        throw Exception("A list needs at least one item per row.");
    auto list = std::make_shared<PdfGrid>();
    list->CellSpacing = 0.5;
    list->AddColumn();

    std::optional<ReportListHeaderValueRowPair> pair;
    for (int i = 0; i < items.size(); ++i) {
        // With three items per row, item 4 goes to column 1 of the second line.
        const int column = i % itemsPerRow;
        if (column == 0)
            pair = addLineOfItems(*list, itemsPerRow);
        // The outer columns get no side padding at all; of three columns only the middle one has 2
        // points on both sides.
        const qreal side = column == 0 || column == itemsPerRow - 1 ? 0 : 2;
        ReportListItem &item = items[i];

        PdfGridCell &header = pair->Header->Cells[column];
        header.Value = item.Header;
        header.Style.CellPadding = {side, side, 2, 0};
        header.Style.Font = {FontSize, PdfStandardFont::Bold};
        item.HeaderCell = &header;

        PdfGridCell &value = pair->Value->Cells[column];
        value.Value = item.Value;
        value.Style.CellPadding = {side, side, 0, 2};
        value.Style.Font = {FontSize};
        item.ValueCell = &value;

        // Called last, so that what the handler changes isn't overwritten.
        if (onItem)
            onItem(*list, {item, header, value, *pair->Value});
    }
    return list;
}
