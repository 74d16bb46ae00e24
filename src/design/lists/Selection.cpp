#include "design/lists/Selection.h"

#include <algorithm>

QVariantList Selection::rows() const
{
    QVariantList rows;
    for (const Chosen &one : m_rows)
        if (!one.isObject || one.object)
            rows << one.row;
    return rows;
}

bool Selection::contains(const QVariant &row) const
{
    return std::any_of(m_rows.cbegin(), m_rows.cend(), [&](const Chosen &one) { return isSameRow(one.row, row); });
}

bool Selection::give(const QVariantList &rows)
{
    const bool changes = !isSame(rows, this->rows());
    m_given = rows;
    m_isGiven = true;
    m_isAnswered = true;
    hold(rows);
    return changes;
}

void Selection::hold(const QVariantList &rows)
{
    m_rows.clear();
    for (const QVariant &row : rows)
        if (row.isValid())
            m_rows << Chosen{row, objectOf(row), objectOf(row) != nullptr};
}

bool Selection::isSame(const QVariantList &a, const QVariantList &b)
{
    return std::equal(a.cbegin(), a.cend(), b.cbegin(), b.cend(), isSameRow);
}
