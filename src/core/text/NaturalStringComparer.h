#pragma once

#include <QStringView>

/// Orders texts as an operator reads them: "Row 2" stands before "Row 10". Runs of digits compare by their value,
/// however long they are, everything else by character, capitals first. A null text stands before every other.
struct NaturalStringComparer {
    /// Less than, equal to or greater than 0.
    static int Compare(QStringView x, QStringView y);
    bool operator()(QStringView x, QStringView y) const { return Compare(x, y) < 0; }
};
