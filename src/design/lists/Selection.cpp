#include "design/lists/Selection.h"

#include <algorithm>

QVariantList Selection::rows() const
{
    QVariantList rows;
    for (const HeldValue &one : m_rows)
        if (!one.hasLost())
            rows << one.get();
    return rows;
}

bool Selection::contains(const QVariant &row) const
{
    return std::ranges::any_of(
        m_rows, [&](const HeldValue &one) { return !one.hasLost() && isSameRow(one.get(), row); });
}

bool Selection::give(const QVariantList &rows)
{
    const bool changes = !isSame(rows, this->rows());
    m_isGiven = true;
    m_isAnswered = true;
    hold(rows);
    m_given = m_rows;
    return changes;
}

void Selection::hold(const QVariantList &rows)
{
    m_rows.clear();
    for (const QVariant &row : rows)
        if (row.isValid())
            m_rows << HeldValue(row);
}

bool Selection::isSame(const QVariantList &a, const QVariantList &b)
{
    return std::equal(a.cbegin(), a.cend(), b.cbegin(), b.cend(), isSameRow);
}
