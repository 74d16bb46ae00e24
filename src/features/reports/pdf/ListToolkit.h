#pragma once

#include "features/reports/pdf/PdfGrid.h"

#include <functional>

/// A value under its header.
struct ReportListItem {
    /// For the caller; it isn't shown.
    QVariant Key;
    QVariant Header;
    QVariant Value;
    /// Where it was placed. They belong to the list's grid.
    PdfGridCell *HeaderCell = nullptr;
    PdfGridCell *ValueCell = nullptr;
};

/// One line of items: a grid of its own with their headers above their values.
struct ReportListHeaderValueRowPair {
    explicit ReportListHeaderValueRowPair(std::shared_ptr<PdfGrid> group);

    /// These take the borders away too.
    void SetHeaderRowStyle(const PdfGridRowStyle &style);
    void SetValueRowStyle(const PdfGridRowStyle &style);

    std::shared_ptr<PdfGrid> Group;
    /// The row of the list that holds it.
    PdfGridRow *ParentRow = nullptr;
    PdfGridRow *Header;
    PdfGridRow *Value;
};

/// An item whose cells have just got their values and styles, and may get others.
struct OnCreateListItemEventArgs {
    ReportListItem &ListItem;
    PdfGridCell &HeaderCell;
    PdfGridCell &ValueCell;
    PdfGridRow &ValueRow;
};
using OnCreateListItemEventHandler = std::function<void(PdfGrid &list, const OnCreateListItemEventArgs &args)>;

/// Makes lists of details for documents, several to a line.
class ListToolkit
{
public:
    int FontSize = 10;

    /// Throws unless a line has room for an item.
    std::shared_ptr<PdfGrid> CreateList(
        QList<ReportListItem> &items, int itemsPerRow, const OnCreateListItemEventHandler &onItem = {}) const;
};
