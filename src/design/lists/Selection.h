#pragma once

#include "design/lists/Field.h"
#include "design/lists/HeldValue.h"

/// The rows that are chosen in a list, shared with the view model. Rows that were deleted since don't count.
class Selection
{
public:
    QVariantList rows() const;
    bool contains(const QVariant &row) const;

    /// What the view model says; true when that changes anything.
    bool give(const QVariantList &rows);

    /// What the operator makes of it: `tell` lets the view model know, which may answer through `give`. One that
    /// listens and doesn't answer has kept its rows, and they stay chosen. True when the selection changed.
    template <class Tell> bool choose(const QVariantList &rows, bool isHeard, Tell tell)
    {
        const QVariantList before = this->rows();
        hold(rows);
        m_isAnswered = false;
        tell();
        if (!m_isAnswered && m_isGiven && isHeard)
            m_rows = m_given;
        return !isSame(before, this->rows());
    }

private:
    static bool isSame(const QVariantList &a, const QVariantList &b);
    void hold(const QVariantList &rows);

    QList<HeldValue> m_rows;
    QList<HeldValue> m_given;
    bool m_isGiven = false;
    bool m_isAnswered = false;
};
