/*
 * Works out which rows are shown and in what order by moving only row numbers: arrangeRows numbers
 * all rows, drops those that a callable filter refuses, then has sortBy rearrange the rest once
 * for each level.
 */
#include "design/lists/GridOrder.h"

#include "design/lists/CellText.h"

#include <numeric>

namespace
{
void sortBy(const SortLevel &level, const QVariantList &rows, QList<int> &order)
{
    std::vector<std::pair<SortKey, int>> keyed;
    keyed.reserve(order.size());
    for (const int row : order)
        keyed.emplace_back(SortKey(level.column->read(rows[row])), row);
    // Descending swaps the operands rather than reversing the result, so equal rows keep their
    // order there too.
    std::stable_sort(keyed.begin(), keyed.end(),
        [&](const auto &a, const auto &b) { return level.descending ? b.first < a.first : a.first < b.first; });
    std::transform(keyed.begin(), keyed.end(), order.begin(), [](const auto &one) { return one.second; });
}
}

QList<int> arrangeRows(
    const QObject *owner, const QVariantList &rows, const QJSValue &filter, const QList<SortLevel> &levels)
{
    QList<int> order(rows.size());
    std::iota(order.begin(), order.end(), 0);
    if (filter.isCallable())
        order.removeIf([&](int row) { return !callScript(owner, filter, {rows[row]}).toBool(); });
    // The least important column first: each later sort keeps the order of its equals.
    for (auto level = levels.crbegin(); level != levels.crend(); ++level)
        sortBy(*level, rows, order);
    return order;
}
