#include "rework/models/ReworkPalletLineModel.h"

#include <algorithm>

namespace
{
using ScanRecords = QList<ReworkPalletLineScanModel>;

ScanRecords::iterator findScanRecord(ScanRecords &records, const QString &pallet, const QString &packrun, int lineId)
{
    return std::ranges::find_if(records, [&](const ReworkPalletLineScanModel &record) {
        return record.PalletNumber == pallet && record.Packrun == packrun && record.GrowerLineId == lineId;
    });
}

/// The record of the same line as this new one, which is added when there is none.
ReworkPalletLineScanModel &scanRecordLike(ScanRecords &records, const ReworkPalletLineScanModel &fresh)
{
    const auto found = findScanRecord(records, fresh.PalletNumber, fresh.Packrun, fresh.GrowerLineId);
    return found == records.end() ? records.emplaceBack(fresh) : *found;
}
}

bool ReworkPalletLineModel::AddPack(const PalletPacksModel &pack, int fruitCountIfNotFullPack,
    const QList<GrowerDonorModel> &donorLines, int totalPacksToLoss, int totalFruitToLoss)
{
    ReworkPalletLineScanModel &record = scanRecordLike(ScannedPalletLines,
        {.PalletNumber = pack.PalletNumber,
            .Packrun = pack.Packrun,
            .GrowerLineId = pack.GrowerLineId,
            .PacksInitial = totalPacksToLoss,
            .FruitInitial = totalFruitToLoss});
    if (record.PackNumbers.contains(pack.PackNumber))
        return false;

    record.PackNumbers << pack.PackNumber;
    if (fruitCountIfNotFullPack > 0 || !donorLines.isEmpty()) {
        QList<ReworkPalletLineDonorModel> lent;
        for (const GrowerDonorModel &donor : donorLines)
            lent.append({{}, donor.Packrun, donor.GrowerLineId, donor.DonorFruit});
        record.FruitCount += fruitCountIfNotFullPack;
        record.DonorLines += lent;
        record.PartPacks.append({pack.PackNumber, fruitCountIfNotFullPack, lent});
    } else {
        ++record.PackCount;
    }
    FruitCount += fruitCountIfNotFullPack;
    Packs = ++PackCount;
    return true;
}

bool ReworkPalletLineModel::RemovePack(const PalletPacksModel &pack)
{
    const auto record = findScanRecord(ScannedPalletLines, pack.PalletNumber, pack.Packrun, pack.GrowerLineId);
    if (record == ScannedPalletLines.end() || !record->PackNumbers.removeOne(pack.PackNumber))
        return false;

    const auto part
        = std::ranges::find(record->PartPacks, pack.PackNumber, &ReworkPalletLineScanModel::PartPack::PackNumber);
    if (part == record->PartPacks.end()) {
        --record->PackCount;
    } else {
        record->FruitCount -= part->Fruit;
        FruitCount -= part->Fruit;
        record->PartPacks.erase(part);
        record->DonorLines.clear();
        for (const auto &other : std::as_const(record->PartPacks))
            record->DonorLines += other.DonorLines;
    }
    if (record->PackNumbers.isEmpty() && record->PackCount == 0 && record->FruitCount == 0)
        ScannedPalletLines.erase(record);
    Packs = --PackCount;
    return true;
}

void ReworkPalletLineModel::AddFruitToLoss(const QString &palletNumber, const QString &packrun, int growerLineId,
    int packsToLoss, int fruitToLoss, int totalPacksToLoss, int totalFruitToLoss)
{
    ReworkPalletLineScanModel &record = scanRecordLike(ScannedPalletLines,
        {.PalletNumber = palletNumber,
            .Packrun = packrun,
            .GrowerLineId = growerLineId,
            .PacksInitial = totalPacksToLoss,
            .FruitInitial = totalFruitToLoss});
    record.PackCount += packsToLoss;
    record.FruitCount += fruitToLoss;
    FruitCount += fruitToLoss;
}

void ReworkPalletLineModel::ClearPacks()
{
    ScannedPalletLines.clear();
    Packs = PackCount = FruitCount = 0;
}
