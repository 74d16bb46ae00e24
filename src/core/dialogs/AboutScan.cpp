#include "core/dialogs/AboutScan.h"

#include <QRegularExpression>

#include <algorithm>

namespace
{
/// The newest last. The job of a page that was left may outlive that of the next one.
QList<std::pair<const AboutScan *, QString>> scans;

/// A label ends with the number that it stands for.
bool names(const QString &text, const QString &label)
{
    static const QRegularExpression betweenWords("[^\\w-]+");
    return std::ranges::any_of(text.split(betweenWords),
        [&](const QString &word) { return 3 * word.size() >= label.size() && label.endsWith(word); });
}
}

AboutScan::AboutScan(const QString &label)
{
    scans.append({this, label.trimmed()});
}

AboutScan::~AboutScan()
{
    scans.removeIf([this](const auto &scan) { return scan.first == this; });
}

QString AboutScan::lineFor(const QString &text)
{
    const QString label = scans.isEmpty() ? "" : scans.last().second;
    return label.isEmpty() || names(text, label) ? "" : "Scanned: " + shortened(label);
}

QString AboutScan::shortened(const QString &label)
{
    constexpr qsizetype longestLabel = 40;
    return label.size() > longestLabel ? label.first(longestLabel) + "…" : label;
}
