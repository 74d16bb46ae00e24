#include "features/radidar/RadidarModels.h"

#include "pallets/header/FirstWith.h"

QList<RadidarDestination> RadidarDestination::all(const QString &nameOfPf)
{
    return {{1, "NZ", "New Zealand"}, {1, "EU", "Europe"}, {1, "PF", nameOfPf}};
}

std::optional<QString> RadidarDestination::nameOf(const QString &code, const QString &nameOfPf)
{
    const auto destination = firstWith(all(nameOfPf), &RadidarDestination::Code, code);
    return destination ? std::optional(destination->Description) : std::nullopt;
}

QString BWBinModel::getFullLocation() const
{
    const QString row = LocationRow.startsWith(LocationRoom) ? LocationRow.mid(LocationRoom.size()) : LocationRow;
    return QStringList{LocationRoom, row, LocationColumn, LocationLevel}.join('-');
}

BWBinModel BWBinModel::of(const wire::RadidarBinModel &bin)
{
    auto shown = copyRecord<BWBinModel>(bin);
    if (!bin.EarliestHarvestDate.isDefault())
        shown.EarliestHarvestDateString = bin.EarliestHarvestDate.toString("dd/MM/yyyy HH:mm:ss");
    shown.Sleeves = bin.Sleeves;
    shown.KPinCounts.clear();
    const auto buds = [&](int sleeves) { return int(qint64(sleeves) * bin.SleeveBudCount); };
    for (const auto &[kpin, inStore, loadedOut, lost] : bin.KPinCounts)
        shown.KPinCounts.append({kpin, inStore, loadedOut, lost, buds(inStore), buds(loadedOut), buds(lost)});
    return shown;
}
