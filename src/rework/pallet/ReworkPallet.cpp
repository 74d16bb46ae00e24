#include "rework/pallet/ReworkPallet.h"

#include "core/errors/CustomException.h"

#include <algorithm>

ReworkPallet ReworkPallet::of(const std::optional<wire::PalletdataModel> &data, const QString &title)
{
    if (!data || data->PalletHeader.isEmpty())
        throw CustomException("Pallet has no Header", title);
    ReworkPallet pallet{data->PalletHeader.first(), data->PalletGrowerLines, {}, {}};
    for (const wire::PalletdataGrowerlines &line : data->PalletGrowerLines)
        pallet.lines.append({.GrowerLineId = line.GrowerLineTransactionID.toInt(),
            .GrowerCode = line.Grower,
            .Packrun = line.Packrun,
            .CCStatus = line.ConditionCheckStatus,
            .PackCount = line.Packs,
            .FruitCount = line.Fruit,
            .FruitOnPallet = line.QuantityFruitOnPallet,
            .AfterProcess_AvailablePacks = line.Packs,
            .AfterProcess_AvailableFruit = line.Fruit});
    return pallet;
}

void ReworkPallet::setPacks(const QList<wire::Pack> &listed)
{
    packs.clear();
    for (GrowerPacksModel &line : lines)
        line.PackIDs = 0;
    for (const wire::Pack &pack : listed) {
        const bool isDeleted = pack.PackStatus == "D";
        auto line = std::ranges::find_if(lines, [&](const GrowerPacksModel &each) {
            return each.Packrun == pack.Packrun && each.PackIDs < each.packLimit();
        });
        if (line == lines.end())
            line = std::ranges::find(lines, pack.Packrun, &GrowerPacksModel::Packrun);
        if (line != lines.end() && !isDeleted)
            ++line->PackIDs;
        packs.append({.PalletNumber = number(),
            .PackNumber = pack.PackNumber,
            .Sequence = pack.Sequence,
            .Packrun = pack.Packrun,
            .GrowerCode = pack.Grower,
            .GrowerLineId = line == lines.end() ? 0 : line->GrowerLineId,
            .FruitCount = pack.FullPackQty,
            .IsDeleted = isDeleted});
    }
}

const GrowerPacksModel *ReworkPallet::line(int growerLineId) const
{
    const auto found = std::ranges::find(lines, growerLineId, &GrowerPacksModel::GrowerLineId);
    return found == lines.end() ? nullptr : &*found;
}

GrowerPacksModel *ReworkPallet::line(int growerLineId)
{
    lines.detach();
    return const_cast<GrowerPacksModel *>(std::as_const(*this).line(growerLineId));
}

PalletPacksModel *ReworkPallet::pack(const QString &packNumber)
{
    const auto found = std::ranges::find(packs, packNumber, &PalletPacksModel::PackNumber);
    return found == packs.end() ? nullptr : &*found;
}

void ReworkPallet::markDeleted(const QStringList &packNumbers)
{
    for (PalletPacksModel &each : packs)
        each.IsDeleted |= packNumbers.contains(each.PackNumber);
}

int ReworkPallet::fruitOn(int growerLineId) const
{
    const GrowerPacksModel *found = line(growerLineId);
    return found ? found->totalFruit(header.FruitPerPack) : 0;
}

int ReworkPallet::packLimit(const QString &packrun) const
{
    int packs = 0;
    int fruit = 0;
    for (const GrowerPacksModel &line : lines) {
        if (line.Packrun != packrun)
            continue;
        packs += line.PackCount;
        fruit += line.FruitCount;
    }
    return packs + (fruit > 0 ? (fruit - 1) / std::max(1, header.FruitPerPack) + 1 : 0);
}

int ReworkPallet::packsWithFruit() const
{
    int packs = 0;
    for (const GrowerPacksModel &line : lines)
        packs += line.packLimit();
    return packs;
}

QList<PalletPacksModel> ReworkPallet::packsWithoutFruit() const
{
    QList<PalletPacksModel> empty = packs;
    empty.removeIf([this](const PalletPacksModel &pack) { return pack.IsDeleted || packLimit(pack.Packrun) > 0; });
    return empty;
}

void ReworkPallet::take(const FruitTaken &taken)
{
    GrowerPacksModel *from = taken.palletNumber == number() ? line(taken.growerLineId) : nullptr;
    if (!from)
        return;
    from->PackCount -= taken.packs;
    from->FruitCount -= taken.fruit;
    if (from->PackCount < 0 || from->FruitCount < 0) {
        const int left = std::max(0, from->totalFruit(header.FruitPerPack));
        from->PackCount = header.FruitPerPack > 0 ? left / header.FruitPerPack : 0;
        from->FruitCount = left - from->PackCount * header.FruitPerPack;
    }
    from->FruitOnPallet = from->totalFruit(header.FruitPerPack);
    from->AfterProcess_AvailablePacks = from->PackCount;
    from->AfterProcess_AvailableFruit = from->FruitCount;
}

ReworkPallet ReworkPallet::less(const QList<FruitTaken> &planned) const
{
    ReworkPallet left = *this;
    for (const FruitTaken &taken : planned)
        left.take(taken);
    return left;
}

ReworkPalletModel ReworkPallet::row() const
{
    auto row = copyRecord<ReworkPalletModel>(header);
    row.CCStatus = header.ConditionCheckStatus;
    return row;
}

QList<ReworkPalletLineModel> ReworkPallet::lineRows() const
{
    QList<ReworkPalletLineModel> rows;
    for (qsizetype place = 0; place < lines.size(); ++place) {
        const GrowerPacksModel &counts = lines[place];
        const wire::PalletdataGrowerlines &line = growerLines[place];
        rows.append({.PalletNumber = number(),
            .Packrun = line.Packrun,
            .GrowerLineId = counts.GrowerLineId,
            .Packs = counts.PackCount,
            .Fruit = counts.FruitCount,
            .ExpiryISO = line.OkUntilDate,
            .CCStatus = line.ConditionCheckStatus,
            .RepackStatus = "",
            .MarketHolds = line.MarketHolds,
            .InternalHolds = line.InternalHolds,
            .BlockHold = line.BlockedHolds,
            .IsDonorLine = std::ranges::find(packs, line.Packrun, &PalletPacksModel::Packrun) == packs.end()});
    }
    return rows;
}

Optional<wire::PalletdataHeader> headerOf(const std::optional<ReworkPallet> &pallet)
{
    return pallet ? Optional<wire::PalletdataHeader>(pallet->header) : std::nullopt;
}

QList<GrowerPacksModel> summaryByPackrun(const QList<PalletPacksModel> &packs)
{
    QList<GrowerPacksModel> summary;
    for (const PalletPacksModel &pack : packs) {
        auto row = std::ranges::find(summary, pack.Packrun, &GrowerPacksModel::Packrun);
        if (row == summary.end())
            row = summary.insert(row, {.GrowerCode = pack.GrowerCode, .Packrun = pack.Packrun});
        ++row->PackCount;
        row->FruitCount += pack.FruitCount;
    }
    return summary;
}
