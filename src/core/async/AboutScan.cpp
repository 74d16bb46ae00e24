#include "core/async/AboutScan.h"

#include <QRegularExpression>

#include <algorithm>

namespace
{
/// A label ends with the number that it stands for.
bool names(const QString &text, const QString &label)
{
    static const QRegularExpression betweenWords("[^\\w-]+");
    return std::ranges::any_of(text.split(betweenWords),
        [&](const QString &word) { return 3 * word.size() >= label.size() && label.endsWith(word); });
}
}

AboutScan::Subject AboutScan::s_current{{}, {}, {}};

AboutScan::AboutScan(const Subject &subject)
    : m_before(std::exchange(s_current, subject))
{
}

AboutScan::~AboutScan()
{
    s_current = m_before;
}

QString AboutScan::lineFor(const QString &text)
{
    const Subject &about = s_current;
    return about.number.isEmpty() || names(text, about.number) ? "" : about.caption + ": " + shortened(about.number);
}

QString AboutScan::shortened(const QString &label)
{
    constexpr qsizetype longestLabel = 40;
    return label.size() > longestLabel ? label.first(longestLabel) + "…" : label;
}
