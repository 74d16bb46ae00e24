#include "features/rollingrepack/Staging.h"

#include "core/errors/CustomException.h"
#include "rework/packs/DonorFruit.h"

#include <algorithm>

namespace
{
const GrowerPacksModel &lineOf(const PalletPacksModel &pack, const ReworkPallet &pallet)
{
    const GrowerPacksModel *line = pallet.line(pack.GrowerLineId);
    if (!line)
        throw CustomException(
            "Cannot find Pack's Packrun " + pack.Packrun + " on the pallet " + pack.PalletNumber + ".",
            "Invalid pack on Pallet");
    return *line;
}

auto isOfLine(const QString &palletNumber, int growerLineId)
{
    return [=](const auto &row) { return row.PalletNumber == palletNumber && row.GrowerLineId == growerLineId; };
}
}

const ReworkPallet *Staging::pallet(const QString &number) const
{
    const auto found = std::ranges::find(m_pallets, number, &ReworkPallet::number);
    return found == m_pallets.end() ? nullptr : &*found;
}

QList<PalletPacksModel> Staging::packs() const
{
    QList<PalletPacksModel> all;
    for (ReworkPallet pallet : m_pallets) {
        for (const PalletPacksModel &staged : m_staged)
            if (PalletPacksModel *pack = pallet.pack(staged.PackNumber))
                (m_target == Move ? pack->IsScanned : pack->IsLoss) = true;
        all += pallet.packs;
    }
    return all;
}

ReworkPallet Staging::left(const ReworkPallet &pallet) const
{
    ReworkPallet left = pallet;
    for (const Portion &portion : portions())
        left.take(portion.taken);
    const qsizetype leaving = std::ranges::count(m_staged, pallet.number(), &PalletPacksModel::PalletNumber);
    left.header.Packs = std::max(0, pallet.header.Packs - int(leaving));
    return left;
}

void Staging::put(const ReworkPallet &pallet)
{
    m_pallets.removeIf([&](const ReworkPallet &known) { return known.number() == pallet.number(); });
    m_pallets << pallet;
}

void Staging::remove(const QString &palletNumber)
{
    if (hasUnsaved(palletNumber))
        clear();
    m_pallets.removeIf([&](const ReworkPallet &known) { return known.number() == palletNumber; });
}

bool Staging::hasUnsaved(const QString &palletNumber) const
{
    return std::ranges::any_of(
        portions(), [&](const Portion &portion) { return portion.taken.palletNumber == palletNumber; });
}

QList<ReworkPalletLineModel> Staging::summary() const
{
    QList<ReworkPalletLineModel> rows = m_summary;
    rows.removeIf([](const ReworkPalletLineModel &row) { return row.PackCount == 0 && row.FruitCount == 0; });
    return rows;
}

void Staging::checkLineLimit(const PalletPacksModel &pack) const
{
    const qsizetype taken = std::ranges::count_if(m_staged, isOfLine(pack.PalletNumber, pack.GrowerLineId));
    if (taken >= lineOf(pack, *pallet(pack.PalletNumber)).packLimit())
        throw CustomException(
            "Pallet " + pack.PalletNumber + ": No more packs available for this line " + pack.Packrun + ".",
            "Pallet line is empty");
}

void Staging::stage(const PalletPacksModel &pack, Target target)
{
    Q_ASSERT(!hasUnsaved() || target == m_target);
    const ReworkPallet pallet = left(source(pack.PalletNumber));
    const GrowerPacksModel &line = lineOf(pack, pallet);
    if (line.PackCount > 0)
        summaryOf(pack.Packrun).AddPack(pack, 0, {}, line.PackCount, line.FruitCount);
    else
        stagePartPack(pack, pallet, target);
    m_staged << pack;
    m_target = target;
}

void Staging::stagePartPack(const PalletPacksModel &pack, ReworkPallet left, Target target)
{
    GrowerPacksModel line = lineOf(pack, left);
    const int own = line.FruitCount;
    const int fruitPerPack = left.header.FruitPerPack;
    const int missing = fruitPerPack - own;

    QList<GrowerDonorModel> lent;
    if (target == Move) {
        for (GrowerPacksModel &lender : left.lines)
            lender.PackCount = 0; // no good pack is opened for a move
        lent = GetDonorPacksForGrowerPack(line, missing, left.lines, fruitPerPack, true);
    } else {
        lent = GetDonorPacks(line, missing, left.lines, fruitPerPack, false);
    }

    ReworkPalletLineModel &summary = summaryOf(pack.Packrun);
    if (missing <= 0 || !lent.isEmpty())
        summary.AddPack(pack, std::min(own, fruitPerPack), lent, 0, own);
    else
        summary.AddFruitToLoss(pack.PalletNumber, pack.Packrun, pack.GrowerLineId, 0, own, 0, own);
}

void Staging::takeOff(const QString &packNumber)
{
    Staging without = *this;
    without.clear();
    for (const PalletPacksModel &pack : std::as_const(m_staged))
        if (pack.PackNumber != packNumber)
            without.stage(pack, m_target);
    *this = without;
}

void Staging::loseAll(const QString &palletNumber)
{
    clear();
    m_target = Loss;
    m_losesAll = true;
    QList<GrowerPacksModel> lines = source(palletNumber).lines;
    std::ranges::stable_sort(lines, std::greater(), &GrowerPacksModel::PackCount);
    for (const GrowerPacksModel &line : std::as_const(lines))
        loseRestOfLine(palletNumber, line.GrowerLineId);
}

void Staging::loseRestOfLine(const QString &palletNumber, int growerLineId)
{
    const auto lineNow = [&] { return *left(source(palletNumber)).line(growerLineId); };
    QList<PalletPacksModel> packs = source(palletNumber).packs;
    packs.removeIf(std::not_fn(isOfLine(palletNumber, growerLineId)));
    std::ranges::stable_sort(packs, {}, &PalletPacksModel::IsDeleted);
    for (const PalletPacksModel &pack : packs.mid(0, lineNow().packLimit()))
        stage(pack, Loss);

    const GrowerPacksModel rest = lineNow();
    if (rest.packLimit() > 0)
        summaryOf(rest.Packrun)
            .AddFruitToLoss(palletNumber, rest.Packrun, growerLineId, rest.PackCount, rest.FruitCount, rest.PackCount,
                rest.FruitCount);
}

void Staging::clear()
{
    m_staged.clear();
    m_summary.clear();
    m_losesAll = false;
}

QList<Staging::Portion> Staging::portions() const
{
    QList<Portion> portions;
    for (const ReworkPalletLineModel &row : m_summary) {
        for (const ReworkPalletLineScanModel &own : row.ScannedPalletLines) {
            if (own.PackCount + own.FruitCount > 0
                || std::ranges::any_of(m_staged, isOfLine(own.PalletNumber, own.GrowerLineId)))
                portions.append({{own.PalletNumber, own.GrowerLineId, own.PackCount, own.FruitCount}, own.Packrun,
                    own.PackNumbers});
            for (const ReworkPalletLineDonorModel &lent : own.DonorLines)
                portions.append({{own.PalletNumber, lent.GrowerLineId, 0, lent.Fruit}, own.Packrun, {}, lent.Packrun});
        }
    }
    return portions;
}

int Staging::accept(const Portion &portion)
{
    const FruitTaken &taken = portion.taken;
    ReworkPallet &pallet = source(taken.palletNumber);
    pallet.take(taken);

    ReworkPalletLineModel &row = summaryOf(portion.packrun);
    int packs = 0;
    if (portion.lenderPackrun) {
        const ReworkPalletLineDonorModel lent{{}, *portion.lenderPackrun, taken.growerLineId, taken.fruit};
        for (ReworkPalletLineScanModel &record : row.ScannedPalletLines)
            if (record.PalletNumber == taken.palletNumber && record.DonorLines.removeOne(lent))
                break;
    } else {
        const auto isOurs = isOfLine(taken.palletNumber, taken.growerLineId);
        ReworkPalletLineScanModel &record = *std::ranges::find_if(row.ScannedPalletLines, isOurs);
        row.Packs = row.PackCount -= int(record.PackNumbers.size());
        row.FruitCount -= record.FruitCount;
        record.PackCount = record.FruitCount = 0;
        record.PackNumbers.clear();
        for (const PalletPacksModel &saved : std::as_const(m_staged))
            if (isOurs(saved))
                pallet.packs.removeIf(
                    [&](const PalletPacksModel &pack) { return pack.PackNumber == saved.PackNumber; });
        packs = int(m_staged.removeIf(isOurs));
        pallet.header.Packs -= packs;
    }
    if (portions().isEmpty())
        clear();
    return packs;
}

void Staging::acceptUndelete(const PalletPacksModel &pack)
{
    if (PalletPacksModel *listed = source(pack.PalletNumber).pack(pack.PackNumber))
        listed->IsDeleted = false;
    for (PalletPacksModel &staged : m_staged)
        if (staged.PackNumber == pack.PackNumber)
            staged.IsDeleted = false;
}

ReworkPallet &Staging::source(const QString &number)
{
    const auto found = std::ranges::find(m_pallets, number, &ReworkPallet::number);
    if (found == m_pallets.end())
        throw CustomException("Pallet " + number + " is no Source Pallet.", "Invalid pack on Pallet");
    return *found;
}

ReworkPalletLineModel &Staging::summaryOf(const QString &packrun)
{
    const auto found = std::ranges::find(m_summary, packrun, &ReworkPalletLineModel::Packrun);
    return found == m_summary.end() ? m_summary.emplaceBack(ReworkPalletLineModel{.Packrun = packrun}) : *found;
}
