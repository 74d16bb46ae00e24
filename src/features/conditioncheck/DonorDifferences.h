#pragma once

#include <QStringList>

/// What fruit of a donor line would do to the line that it joins. Each answers a paragraph for the checker to confirm,
/// or an empty text.
namespace DonorDifferences
{
QString ofDryMatter(const QString &source, const QString &donor);
/// Both are codes with commas between them.
QString ofMarketHolds(const QString &source, const QString &donor);

/// The grade of mixed fruit: the one of the two that comes first among the weights.
QString GetWeightedValue(
    const QString &id1, const QString &id2, const QStringList &arWeights, const QString &defaultValue);
}
