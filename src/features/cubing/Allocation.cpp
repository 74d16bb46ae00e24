#include "features/cubing/Allocation.h"

#include "core/errors/CustomException.h"
#include "rework/packs/DonorFruit.h"
#include "rework/packs/PackPayment.h"

#include <algorithm>

namespace
{
using Donors = QList<GrowerDonorModel>;

[[noreturn]] void refuseForLackOfFruit(const ReworkPallet &source, const QString &packrun)
{
    throw CustomException(
        "Pallet " + source.number() + " has not enough fruit left to fill a pack of Packrun " + packrun + '.',
        "Validation Failed");
}

Donors oneThatHolds(int fruit, const QList<GrowerPacksModel> &lines, int fruitPerPack)
{
    for (const GrowerPacksModel &line : lines)
        if (line.totalFruit(fruitPerPack) >= fruit)
            return {{line.GrowerLineId, line.Packrun, fruit}};
    return {};
}

Donors lendForDeCube(const GrowerPacksModel &taker, int missing, const ReworkPallet &left)
{
    const int fruitPerPack = left.header.FruitPerPack;
    if (missing == fruitPerPack)
        return {}; // a pack without any fruit of its own is no part pack, and goes as it is
    const Donors donors = oneThatHolds(missing, lendersFor(taker.Packrun, left), fruitPerPack);
    if (donors.isEmpty())
        refuseForLackOfFruit(left, taker.Packrun);
    return donors;
}

Donors lendForHiCube(const GrowerPacksModel &taker, int missing, const ReworkPallet &left)
{
    const int fruitPerPack = left.header.FruitPerPack;
    QList<GrowerPacksModel> lenders = lendersFor(taker.Packrun, left);
    if (missing < fruitPerPack)
        return lendLooseFruit(missing, lenders);

    // The packrun has no fruit at all.
    QList<GrowerPacksModel> others = left.lines;
    others.removeIf([&](const GrowerPacksModel &line) { return line.Packrun == taker.Packrun; });
    if (const Donors donors = oneThatHolds(missing, others, fruitPerPack); !donors.isEmpty())
        return donors;
    std::ranges::reverse(lenders);
    const Donors donors = lendLooseFruit(missing, lenders);
    for (const GrowerDonorModel &donor : donors)
        missing -= donor.DonorFruit;
    if (missing > 0)
        refuseForLackOfFruit(left, taker.Packrun);
    return donors;
}

QList<Line> movesFor(const ReworkPallet &source, const QList<PalletPacksModel> &scanned, const LendFruit &lend)
{
    for (const PalletPacksModel &pack : scanned)
        if (std::ranges::find(source.lines, pack.Packrun, &GrowerPacksModel::Packrun) == source.lines.end())
            throw CustomException("Pallet " + source.number() + " has no Grower Line for Packrun " + pack.Packrun + '.',
                "Validation Failed");
    QList<Line> moves;
    for (const PackPayment &payment : payForPacks({source}, scanned, lend))
        moves.append({.Packrun = payment.lenderPackrun.value_or(payment.packrun),
            .Packs = payment.taken.packs,
            .Fruit = payment.taken.fruit,
            .TotalFruit = payment.taken.packs * source.header.FruitPerPack + payment.taken.fruit,
            .GrowerLineTransactionID = QString::number(payment.taken.growerLineId),
            .ToMove = true,
            .SourcePalletNumber = source.number(),
            .PackNumberList = payment.packNumbers});
    return moves;
}
}

QList<Line> Allocation::ofHiCube(const ReworkPallet &source, const QList<PalletPacksModel> &scanned)
{
    return movesFor(source, scanned, lendForHiCube);
}

QList<Line> Allocation::ofDeCube(const ReworkPallet &source, const QList<PalletPacksModel> &scanned)
{
    return summedBy(&Line::GrowerLineTransactionID, movesFor(source, scanned, lendForDeCube));
}

FruitTaken Allocation::takenBy(const Line &move)
{
    return {move.SourcePalletNumber, move.GrowerLineTransactionID.toInt(), move.Packs, move.Fruit};
}

QList<Line> Allocation::summedBy(QString Line::*key, const QList<Line> &lines)
{
    QList<Line> sums;
    for (const Line &line : lines) {
        const auto sum = std::ranges::find(sums, line.*key, key);
        if (sum == sums.end()) {
            sums << line;
            continue;
        }
        sum->Packs += line.Packs;
        sum->Fruit += line.Fruit;
        sum->TotalFruit += line.TotalFruit;
        sum->PackNumberList += line.PackNumberList;
    }
    return sums;
}
