#include "rework/models/PackTransferPalletLineModel.h"

#include "core/errors/CustomException.h"

#include <algorithm>

namespace
{
using TransferLine = PackTransferPalletLineModel;

void addFruitOfLine(QList<ReworkPalletLineDonorModel> &entries, const TransferLine &giver, int fruit)
{
    const auto entry = std::ranges::find_if(entries, [&](const ReworkPalletLineDonorModel &entry) {
        return entry.Pallet == giver.PalletNumber && entry.GrowerLineId == giver.GrowerLineId;
    });
    if (entry == entries.end())
        entries.append({giver.PalletNumber, giver.Packrun, giver.GrowerLineId, fruit});
    else
        entry->Fruit += fruit;
}

/// The places of the other lines that have loose fruit: those of the same packrun first, and then those with least.
QList<qsizetype> otherLinesWithLooseFruit(const QList<TransferLine> &lines, const TransferLine &taker)
{
    QList<qsizetype> places;
    for (qsizetype place = 0; place < lines.size(); ++place)
        if (lines[place].GrowerLineId != taker.GrowerLineId && lines[place].FruitCount > 0)
            places << place;
    std::ranges::stable_sort(places, {},
        [&](qsizetype place) { return std::pair(lines[place].Packrun != taker.Packrun, lines[place].FruitCount); });
    return places;
}
}

int PackTransferPalletLineModel::TransferPack(
    QList<TransferLine> &srcLines, qsizetype place, int srcLineFruitPerPack, int destFruitPerPack)
{
    if (srcLineFruitPerPack <= 0 || destFruitPerPack <= 0)
        throw CustomException("The pallet's material has no Fruit Per Pack.", "Invalid Material");

    QList<TransferLine> lines = srcLines;
    TransferLine &line = lines[place];
    if (!line.UnpalletisedDestinationPalletLine)
        line.UnpalletisedDestinationPalletLine = {.PalletNumber = line.PalletNumber,
            .Packrun = line.Packrun,
            .GrowerLineId = line.GrowerLineId,
            .PacksInitial = line.PackCount,
            .FruitInitial = line.FruitCount};

    int need = destFruitPerPack;
    const auto takeFrom = [&](TransferLine &giver, int atMost, TransferLine &keepsRecord) {
        const int fruit = std::min(need, atMost);
        need -= fruit;
        giver.SetFruitTotal(giver.FruitTotal - fruit, srcLineFruitPerPack);
        keepsRecord.AddREKFruit(fruit, giver);
        return fruit;
    };
    const auto borrow = [&](TransferLine &giver, int atMost, TransferLine &keepsRecord) {
        line.AddDonorLine(takeFrom(giver, atMost, keepsRecord), giver);
    };

    for (const qsizetype other : GetCarryOverFruitFromPreviousPallet(lines, line.PalletNumber))
        borrow(lines[other], lines[other].FruitTotal, line);
    if (const auto other = GetCarryOverFruitFromSamePallet(lines, line.PalletNumber); other && need > 0)
        borrow(lines[*other], lines[*other].FruitCount, line);

    int own = 0;
    if (need > 0) {
        own = takeFrom(line, line.FruitTotal, line);
        line.AddPackToUnpalletisedLine(own, destFruitPerPack);
    }
    for (const qsizetype other : otherLinesWithLooseFruit(lines, line))
        if (need > 0)
            borrow(lines[other], lines[other].FruitTotal, lines[other]);

    if (need > 0)
        return NotEnoughFruit;
    srcLines = lines;
    return own;
}

QList<qsizetype> PackTransferPalletLineModel::GetCarryOverFruitFromPreviousPallet(
    const QList<TransferLine> &lines, const QString &palletNumber)
{
    QList<qsizetype> places;
    for (qsizetype place = 0; place < lines.size(); ++place)
        if (lines[place].IsCarryOverLine && lines[place].FruitTotal > 0 && lines[place].PalletNumber != palletNumber)
            places << place;
    return places;
}

std::optional<qsizetype> PackTransferPalletLineModel::GetCarryOverFruitFromSamePallet(
    const QList<TransferLine> &lines, const QString &palletNumber)
{
    for (qsizetype place = 0; place < lines.size(); ++place)
        if (lines[place].IsCarryOverLine && lines[place].FruitCount > 0 && lines[place].PalletNumber == palletNumber)
            return place;
    return {};
}

void PackTransferPalletLineModel::SetFruitTotal(int qty, int fruitPerPack)
{
    FruitTotal = qty;
    PackCount = fruitPerPack > 0 ? qty / fruitPerPack : 0;
    FruitCount = qty - PackCount * fruitPerPack;
}

void PackTransferPalletLineModel::AddPackToUnpalletisedLine(int fruitToMove, int fruitQtyPerPack)
{
    if (auto &record = UnpalletisedDestinationPalletLine) {
        record->FruitCount += fruitToMove;
        record->PackCount = fruitQtyPerPack > 0 ? (record->FruitCount + fruitQtyPerPack - 1) / fruitQtyPerPack : 0;
    }
}

void PackTransferPalletLineModel::AddDonorLine(int fruitQty, const TransferLine &growerLine)
{
    addFruitOfLine(UnpalletisedDestinationPalletLine.value().DonorLines, growerLine, fruitQty);
}

void PackTransferPalletLineModel::AddREKFruit(int fruitToBeREKed, const TransferLine &line)
{
    REKTotalFruit += fruitToBeREKed;
    addFruitOfLine(REKPalletLines, line, fruitToBeREKed);
}
