#pragma once

#include "design/lists/GridColumn.h"

/// One column by which rows are sorted.
struct SortLevel {
    const GridColumn *column;
    bool descending = false;
    friend bool operator==(const SortLevel &, const SortLevel &) = default;
};

/// The numbers of the rows that pass the filter, in the order of the columns; equal rows keep their own order.
QList<int> arrangeRows(
    const QObject *owner, const QVariantList &rows, const QJSValue &filter, const QList<SortLevel> &levels);
