/*
 * Walks both texts from the front in step until a first difference decides. Where both have a
 * digit in front, the whole runs are taken off and compared as numbers; otherwise one character is
 * taken off each.
 */
#include "core/text/NaturalStringComparer.h"

#include <algorithm>
#include <compare>

namespace
{
/// Takes the run of digits from the front of a text, without its leading zeros.
QStringView takeDigits(QStringView &text)
{
    const auto end = std::find_if_not(text.begin(), text.end(), [](QChar c) { return c.isDigit(); });
    // A run of zeros alone leaves an empty value, so "0" and "000" are equal.
    const auto start = std::find_if(text.begin(), end, [](QChar c) { return c.digitValue() != 0; });
    text = {end, text.end()};
    return {start, end};
}

int compareValues(QStringView x, QStringView y)
{
    // Without leading zeros the longer run is the larger number, so nothing is converted and
    // nothing can overflow.
    if (x.size() != y.size())
        return x.size() < y.size() ? -1 : 1;
    for (qsizetype i = 0; i < x.size(); ++i)
        if (const int difference = x[i].digitValue() - y[i].digitValue())
            return difference;
    return 0;
}
}

int NaturalStringComparer::Compare(QStringView x, QStringView y)
{
    if (x.isNull() || y.isNull())
        return int(y.isNull()) - int(x.isNull());
    while (!x.isEmpty() && !y.isEmpty()) {
        int difference = 0;
        if (x.front().isDigit() && y.front().isDigit()) {
            const QStringView value = takeDigits(x);
            difference = compareValues(value, takeDigits(y));
        } else {
            difference = x.front().unicode() - y.front().unicode();
            x = x.sliced(1);
            y = y.sliced(1);
        }
        if (difference)
            return difference;
    }
    // Whichever text ran out first stands first: "Row" before "Row 2". "Row 02" and "Row 2" run
    // out together and give 0.
    return int(y.isEmpty()) - int(x.isEmpty());
}
