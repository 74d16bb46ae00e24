#include "features/consolidation/ConsolidationPlan.h"

#include "core/errors/CustomException.h"
#include "rework/packs/DonorFruit.h"
#include "rework/packs/PackPayment.h"

#include <algorithm>

namespace
{
template <class Pallets> auto *palletAmong(Pallets &pallets, const QString &number)
{
    const auto found = std::ranges::find(pallets, number, &ReworkPallet::number);
    return found == pallets.end() ? nullptr : &*found;
}

/// A pack whose packrun has given all its fruit before is no part pack.
QList<GrowerDonorModel> topUp(const GrowerPacksModel &taker, int missing, const ReworkPallet &left)
{
    const bool isPartPack = missing < left.header.FruitPerPack;
    return lendLooseFruit(isPartPack ? missing : 0, lendersFor(taker.Packrun, left));
}
}

// Sources

const ReworkPallet *ConsolidationPlan::source(const QString &palletNumber) const
{
    return palletAmong(m_sources, palletNumber);
}

ConsolidationPlan::Packs ConsolidationPlan::sourcePacks() const
{
    Packs packs;
    for (const ReworkPallet &pallet : m_sources)
        packs += pallet.packs;
    return packs;
}

ConsolidationPlan::Packs ConsolidationPlan::livePacks(const QString &palletNumber, const QString &packrun) const
{
    Packs packs = source(palletNumber)->packs;
    packs.removeIf([&](const PalletPacksModel &pack) { return pack.IsDeleted || pack.Packrun != packrun; });
    return packs;
}

void ConsolidationPlan::addSource(const ReworkPallet &pallet)
{
    m_sources << pallet;
    reckon();
}

void ConsolidationPlan::removeSource(const QString &palletNumber)
{
    m_sources.removeIf([&](const ReworkPallet &pallet) { return pallet.number() == palletNumber; });
    m_moves.removeIf([&](const Move &move) { return move.palletNumber == palletNumber; });
    for (Move &move : m_moves)
        move.packs.removeIf([&](const PalletPacksModel &pack) { return pack.PalletNumber == palletNumber; });
    reckon();
}

// Moves

void ConsolidationPlan::stagePack(PalletPacksModel pack)
{
    ConsolidationPlan plan = *this;
    ReworkPallet &pallet = *palletAmong(plan.m_sources, pack.PalletNumber);
    if (!pallet.line(pack.GrowerLineId))
        throw CustomException("Pallet " + pack.PalletNumber + " has no Grower Line for Packrun " + pack.Packrun + '.',
            "PreparePacksAndFruits");
    if (pallet.packLimit(pack.Packrun) == 0)
        throw CustomException(
            "Pallet " + pack.PalletNumber + " has no fruit left for a pack of Packrun " + pack.Packrun + '.',
            "Validation Failed");
    pallet.pack(pack.PackNumber)->IsDeleted = pack.IsDeleted = false;
    plan.stage({.packs = {pack}});
    *this = plan;
}

void ConsolidationPlan::stageLine(const Line &line)
{
    const ReworkPallet &pallet = *source(line.PalletNumber);
    if (pallet.header.Packs > std::ranges::count(pallet.packs, false, &PalletPacksModel::IsDeleted))
        throw CustomException("Please Validate Packs in Virelo");

    Move move{line.PalletNumber, line.GrowerLineTransactionID.toInt(), livePacks(line.PalletNumber, line.Packrun)};
    const Packs staged = stagedPacks();
    move.packs.removeIf([&](const PalletPacksModel &pack) { return staged.contains(pack); });
    // The packrun's other lines keep as many as they can pay for.
    ReworkPallet others = *palletAmong(m_left, line.PalletNumber);
    others.lines.removeIf([&](const GrowerPacksModel &each) { return each.GrowerLineId == move.growerLineId; });
    move.packs.resize(std::max<qsizetype>(0, move.packs.size() - others.packLimit(line.Packrun)));
    if (move.packs.size() <= line.Packs) {
        move.barePacks = line.Packs - int(move.packs.size());
        move.bareFruit = line.Fruit;
    }
    stage(move);
}

void ConsolidationPlan::stageFruit(const Line &line, int fruit)
{
    stage(
        {.palletNumber = line.PalletNumber, .growerLineId = line.GrowerLineTransactionID.toInt(), .bareFruit = fruit});
}

void ConsolidationPlan::stage(const Move &move)
{
    ConsolidationPlan plan = *this;
    if (move.growerLineId == 0 && !m_moves.isEmpty() && m_moves.last().growerLineId == 0)
        plan.m_moves.last().packs += move.packs;
    else
        plan.m_moves << move;
    plan.reckon();
    *this = plan;
}

void ConsolidationPlan::takeBack(const QString &packNumber)
{
    const auto isThatPack = [&](const PalletPacksModel &pack) { return pack.PackNumber == packNumber; };
    m_moves.removeIf([&](const Move &move) { return move.packs.size() == 1 && isThatPack(move.packs.first()); });
    for (Move &move : m_moves)
        move.packs.removeIf(isThatPack);
    reckon();
}

void ConsolidationPlan::clearMoves()
{
    m_moves.clear();
    reckon();
}

// What follows from them

void ConsolidationPlan::reckon()
{
    m_left = m_sources;
    m_moved.clear();
    m_bareFruit = 0;
    for (const Move &move : std::as_const(m_moves))
        book(move);
}

void ConsolidationPlan::book(const Move &move)
{
    QList<ReworkPallet> payers = m_left;
    // A whole line pays for itself.
    if (ReworkPallet *pallet = palletAmong(payers, move.palletNumber)) {
        const QString packrun = pallet->line(move.growerLineId)->Packrun;
        pallet->lines.removeIf([&](const GrowerPacksModel &line) {
            return line.Packrun == packrun && line.GrowerLineId != move.growerLineId;
        });
    }
    for (const PackPayment &payment : payForPacks(payers, move.packs, topUp))
        take(payment.taken, payment.packNumbers);
    if (move.barePacks + move.bareFruit == 0)
        return;

    // What was there when the move was made may be less by now: an earlier move has been taken back.
    const ReworkPallet &pallet = *palletAmong(m_left, move.palletNumber);
    const GrowerPacksModel &line = *pallet.line(move.growerLineId);
    const int fruitPerPack = pallet.header.FruitPerPack;
    const int packs = std::min(move.barePacks, line.PackCount);
    const int fruit = std::min(move.bareFruit, line.totalFruit(fruitPerPack) - packs * fruitPerPack);
    m_bareFruit += packs * fruitPerPack + fruit;
    take({move.palletNumber, move.growerLineId, packs, fruit});
}

void ConsolidationPlan::take(const FruitTaken &taken, const QStringList &packNumbers)
{
    ReworkPallet &pallet = *palletAmong(m_left, taken.palletNumber);
    pallet.take(taken);
    const GrowerPacksModel &line = *pallet.line(taken.growerLineId);
    const bool hasFruit = taken.packs + taken.fruit > 0;
    auto sum = std::ranges::find_if(m_moved, [&](const Line &each) {
        return each.SourcePalletNumber == taken.palletNumber
            && (hasFruit ? each.GrowerLineTransactionID.toInt() == taken.growerLineId : each.Packrun == line.Packrun);
    });
    if (sum == m_moved.end()) {
        if (!hasFruit)
            return;
        sum = m_moved.insert(sum,
            {.Packrun = line.Packrun,
                .Grower = line.GrowerCode,
                .GrowerLineTransactionID = QString::number(line.GrowerLineId),
                .ToMove = true,
                .SourcePalletNumber = taken.palletNumber});
    }
    sum->Packs += taken.packs;
    sum->Fruit += taken.fruit;
    sum->PackNumberList += packNumbers;
}

QList<Line> ConsolidationPlan::sourceLines() const
{
    QList<Line> rows;
    for (const ReworkPallet &pallet : m_left)
        for (qsizetype place = 0; const GrowerPacksModel &line : pallet.lines)
            rows.append({.Packrun = line.Packrun,
                .Grower = line.GrowerCode,
                .Packs = line.PackCount,
                .Fruit = line.FruitCount,
                .TotalFruit = line.totalFruit(pallet.header.FruitPerPack),
                .GrowerLineTransactionID = QString::number(line.GrowerLineId),
                .OKUntilDate = pallet.growerLines.value(place++).OkUntilDate,
                .PalletNumber = pallet.number()});
    return rows;
}

ConsolidationPlan::Packs ConsolidationPlan::stagedPacks() const
{
    Packs packs;
    for (const Move &move : m_moves)
        packs += move.packs;
    return packs;
}

/// The moved lines. One that leaves packs of its packrun behind is followed at once by as much loose fruit of its
/// pallet's later lines as would complete a pack; those then send only the rest.
QList<Line> ConsolidationPlan::requests() const
{
    QList<Line> requests;
    QList<Line> waiting = m_moved;
    while (!waiting.isEmpty()) {
        const Line line = waiting.takeFirst();
        requests << line;
        const bool isFruitOnly = line.Packs == 0 && line.Fruit > 0;
        if (isFruitOnly || livePacks(line.SourcePalletNumber, line.Packrun).size() <= line.Packs)
            continue;

        QList<Line *> donors;
        for (Line &later : waiting)
            if (later.SourcePalletNumber == line.SourcePalletNumber && later.Packrun != line.Packrun)
                donors << &later;
        std::ranges::stable_sort(donors, {}, [](const Line *donor) { return std::pair(donor->Packs, donor->Fruit); });
        int missing = source(line.SourcePalletNumber)->header.FruitPerPack - line.Fruit;
        for (Line *donor : std::as_const(donors)) {
            Line &first = requests.emplaceBack(*donor);
            first.Packs = 0;
            first.Fruit = std::max(0, std::min(missing, donor->Fruit));
            donor->Fruit -= first.Fruit;
            missing -= first.Fruit;
            // Its packs go with the rest, if there is any.
            (donor->Packs + donor->Fruit > 0 ? first : *donor).PackNumberList.clear();
        }
    }
    for (Line &request : requests)
        request.TotalFruit = request.Packs * source(request.SourcePalletNumber)->header.FruitPerPack + request.Fruit;
    requests.removeIf([](const Line &request) { return request.TotalFruit <= 0; });
    return requests;
}
