#include "features/consolidation/ConsolidationPlan.h"

#include "core/errors/CustomException.h"

#include <algorithm>

namespace
{
template <class Pallets> auto *palletAmong(Pallets &pallets, const QString &number)
{
    const auto found = std::ranges::find(pallets, number, &ReworkPallet::number);
    return found == pallets.end() ? nullptr : &*found;
}

/// The lines of the other packruns, those with the fewest packs first and then those with the least loose fruit.
QList<GrowerPacksModel *> donorsFor(ReworkPallet &pallet, const QString &packrun)
{
    QList<GrowerPacksModel *> donors;
    for (GrowerPacksModel &line : pallet.lines)
        if (line.Packrun != packrun)
            donors << &line;
    std::ranges::stable_sort(donors, {}, [](const auto *line) { return std::pair(line->PackCount, line->FruitCount); });
    return donors;
}

/// The line of another packrun with the fewest whole packs, or this one where there is no other.
GrowerPacksModel *standInFor(ReworkPallet &pallet, GrowerPacksModel *own)
{
    GrowerPacksModel *fewest = own;
    for (GrowerPacksModel &line : pallet.lines)
        if (line.Packrun != own->Packrun && (fewest == own || line.PackCount < fewest->PackCount))
            fewest = &line;
    return fewest;
}

struct Share {
    GrowerPacksModel *line;
    int packs;
    int fruit;
};

/// All that the line holds, and the loose fruit of others that its part pack lacks.
QList<Share> sharesOfPartPack(ReworkPallet &pallet, GrowerPacksModel *line)
{
    QList<Share> shares{{line, line->PackCount, line->FruitCount}};
    int missing = pallet.header.FruitPerPack - line->FruitCount;
    for (GrowerPacksModel *donor : donorsFor(pallet, line->Packrun)) {
        const int fruit = std::max(0, std::min(missing, donor->FruitCount));
        shares.append({donor, 0, fruit});
        missing -= fruit;
    }
    return shares;
}

bool isOfLine(const Line &moved, const QString &palletNumber, int growerLineId)
{
    return moved.SourcePalletNumber == palletNumber && moved.GrowerLineTransactionID.toInt() == growerLineId;
}

/// That of its own packrun, best the one with the whole packs; else the first that carries some of its fruit.
Line &requestNaming(QList<Line> &requests, const PalletPacksModel &pack, const QList<int> &paidBy)
{
    return *std::ranges::min_element(requests, {}, [&](const Line &request) {
        if (request.SourcePalletNumber != pack.PalletNumber)
            return 3;
        if (request.Packrun == pack.Packrun)
            return request.Packs > 0 ? 0 : 1;
        return paidBy.contains(request.GrowerLineTransactionID.toInt()) ? 2 : 3;
    });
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
    m_outcome.left << pallet;
}

void ConsolidationPlan::markAsUndeleted(const PalletPacksModel &pack)
{
    palletAmong(m_sources, pack.PalletNumber)->pack(pack.PackNumber)->IsDeleted = false;
}

// Staging

void ConsolidationPlan::stagePack(const PalletPacksModel &pack)
{
    if (!source(pack.PalletNumber)->line(pack.GrowerLineId))
        throw CustomException("Pallet " + pack.PalletNumber + " has no Grower Line for Packrun " + pack.Packrun + '.',
            "PreparePacksAndFruits");
    stage({.kind = Move::Scan,
              .palletNumber = pack.PalletNumber,
              .growerLineId = pack.GrowerLineId,
              .packs = {pack},
              .packsOfPackrun = int(livePacks(pack.PalletNumber, pack.Packrun).size())},
        pack.Packrun);
}

void ConsolidationPlan::stageLine(const Line &line)
{
    const ReworkPallet &pallet = *source(line.PalletNumber);
    if (pallet.header.Packs > std::ranges::count(pallet.packs, false, &PalletPacksModel::IsDeleted))
        throw CustomException("Please Validate Packs in Virelo");

    Move move{Move::WholeLine, line.PalletNumber, line.GrowerLineTransactionID.toInt(),
        livePacks(line.PalletNumber, line.Packrun)};
    for (const StagedPack &staged : std::as_const(m_outcome.packs))
        move.packs.removeIf([&](const PalletPacksModel &pack) { return pack.PackNumber == staged.pack.PackNumber; });
    if (move.packs.size() <= line.Packs) {
        move.barePacks = line.Packs - int(move.packs.size());
        move.bareFruit = line.Fruit;
    }
    stage(move, line.Packrun);
}

void ConsolidationPlan::stageFruit(const Line &line, int fruit)
{
    stage({.kind = Move::Fruit,
              .palletNumber = line.PalletNumber,
              .growerLineId = line.GrowerLineTransactionID.toInt(),
              .bareFruit = fruit},
        line.Packrun);
}

void ConsolidationPlan::stage(const Move &move, const QString &packrun)
{
    if (!m_outcome.apply(move))
        throw CustomException(
            "Pallet " + move.palletNumber + " has no fruit left for a pack of Packrun " + packrun + '.',
            "Validation Failed");
    m_moves << move;
}

bool ConsolidationPlan::Outcome::apply(const Move &move)
{
    ReworkPallet &pallet = *palletAmong(left, move.palletNumber);
    const int fruitPerPack = pallet.header.FruitPerPack;
    const int labels = int(move.packs.size());
    GrowerPacksModel *line = pallet.line(move.growerLineId);
    // The last pack of a packrun is charged to another line. What was moved of any packrun counts towards "last".
    if (move.kind == Move::Scan && line->PackCount == 0 && packs.size() + fruitMoves == move.packsOfPackrun - 1)
        line = standInFor(pallet, line);

    // What was there when the move was made may be less by now: an earlier move has been taken back.
    const int wholePacks = std::min(labels + move.barePacks, line->PackCount);
    const int fruit = std::min(move.bareFruit, line->totalFruit(fruitPerPack) - wholePacks * fruitPerPack);
    const bool hasPartPack = labels > line->PackCount;
    QList<Share> shares = hasPartPack ? sharesOfPartPack(pallet, line) : QList<Share>{{line, wholePacks, fruit}};
    shares.removeIf([](const Share &share) { return share.packs <= 0 && share.fruit <= 0; });
    if (shares.isEmpty())
        return false;

    QList<int> paidBy;
    for (const Share &share : std::as_const(shares)) {
        take(pallet, *share.line, share.packs, share.fruit);
        paidBy << share.line->GrowerLineId;
    }
    for (const PalletPacksModel &pack : move.packs)
        packs.append({pack, paidBy});
    if (!hasPartPack)
        bareFruit += (wholePacks - labels) * fruitPerPack + fruit;
    fruitMoves += move.kind == Move::Fruit;
    if (move.kind == Move::Fruit || line->FruitCount < 0) {
        const int rest = line->totalFruit(fruitPerPack);
        line->PackCount = rest / fruitPerPack;
        line->FruitCount = rest % fruitPerPack;
    }
    return true;
}

void ConsolidationPlan::Outcome::take(const ReworkPallet &pallet, GrowerPacksModel &line, int packs, int fruit)
{
    line.PackCount -= packs;
    line.FruitCount -= fruit;
    auto sum = std::ranges::find_if(
        moved, [&](const Line &each) { return isOfLine(each, pallet.number(), line.GrowerLineId); });
    if (sum == moved.end())
        sum = moved.insert(sum,
            {.Packrun = line.Packrun,
                .Grower = line.GrowerCode,
                .GrowerLineTransactionID = QString::number(line.GrowerLineId),
                .ToMove = true,
                .SourcePalletNumber = pallet.number()});
    sum->Packs += packs;
    sum->Fruit += fruit;
}

// Taking back

ConsolidationPlan::Packs ConsolidationPlan::takeBack(const QString &packNumber)
{
    const auto isThatPack = [&](const PalletPacksModel &pack) { return pack.PackNumber == packNumber; };
    m_moves.removeIf([&](const Move &move) { return move.packs.size() == 1 && isThatPack(move.packs.first()); });
    for (Move &move : m_moves)
        move.packs.removeIf(isThatPack);
    return replay();
}

ConsolidationPlan::Packs ConsolidationPlan::removeSource(const QString &palletNumber)
{
    m_sources.removeIf([&](const ReworkPallet &pallet) { return pallet.number() == palletNumber; });
    m_moves.removeIf([&](const Move &move) { return move.palletNumber == palletNumber; });
    return replay();
}

void ConsolidationPlan::clearMoves()
{
    m_moves.clear();
    replay();
}

ConsolidationPlan::Packs ConsolidationPlan::replay()
{
    Packs dropped;
    m_outcome = {m_sources};
    for (const Move &move : std::exchange(m_moves, {})) {
        if (m_outcome.apply(move))
            m_moves << move;
        else
            dropped += move.packs;
    }
    return dropped;
}

// What follows from it

QList<Line> ConsolidationPlan::sourceLines() const
{
    QList<Line> rows;
    for (const ReworkPallet &pallet : m_outcome.left)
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
    for (const StagedPack &staged : m_outcome.packs)
        packs << staged.pack;
    return packs;
}

int ConsolidationPlan::stagedFruit(int fruitPerPack) const
{
    return int(m_outcome.packs.size()) * fruitPerPack + m_outcome.bareFruit;
}

QList<Line> ConsolidationPlan::requests() const
{
    QList<Line> requests = splitByTopUps();
    for (Line &request : requests)
        request.TotalFruit = request.Packs * source(request.SourcePalletNumber)->header.FruitPerPack + request.Fruit;
    requests.removeIf([](const Line &request) { return request.TotalFruit <= 0; });
    for (const StagedPack &staged : m_outcome.packs)
        requestNaming(requests, staged.pack, staged.paidBy).PackNumberList += QStringList{staged.pack.PackNumber};
    return requests;
}

/// The moved lines. One that leaves packs of its packrun behind is followed at once by as much loose fruit of its
/// pallet's later lines as would complete a pack; those then send only the rest.
QList<Line> ConsolidationPlan::splitByTopUps() const
{
    QList<Line> requests;
    QList<Line> waiting = m_outcome.moved;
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
            Line &topUp = requests.emplaceBack(*donor);
            topUp.Packs = 0;
            topUp.Fruit = std::max(0, std::min(missing, donor->Fruit));
            donor->Fruit -= topUp.Fruit;
            missing -= topUp.Fruit;
        }
    }
    return requests;
}
