#include "features/conditioncheck/DonorDifferences.h"

QString DonorDifferences::ofDryMatter(const QString &source, const QString &donor)
{
    const QStringList lowestFirst{"L", "M", "R", "T", "Y"};
    const QString mixed = GetWeightedValue(source, donor, lowestFirst, lowestFirst.first());
    if (lowestFirst.indexOf(mixed) >= lowestFirst.indexOf(source))
        return {};
    return "Source Grower Line Dry Matter would, under normal circumstances, become " + mixed
        + " and downgrade the pallet.\r\n\r\n";
}

QString DonorDifferences::ofMarketHolds(const QString &source, const QString &donor)
{
    QStringList added = donor.split(',', Qt::SkipEmptyParts);
    added.removeIf([&](const QString &hold) { return source.contains(hold); });
    if (added.isEmpty())
        return {};
    return "Source Grower Line Hold(s) don't match Donor Grower Line hold(s).\r\n"
           "The following Market Hold(s) will be added to the Source Pallet :\r\n"
        + added.join(',') + "\r\n\r\n";
}

QString DonorDifferences::GetWeightedValue(
    const QString &id1, const QString &id2, const QStringList &arWeights, const QString &defaultValue)
{
    if (id1 == id2)
        return id1.isEmpty() ? defaultValue : id1;
    for (const QString &grade : arWeights)
        if (grade == id1 || grade == id2)
            return grade;
    return defaultValue;
}
