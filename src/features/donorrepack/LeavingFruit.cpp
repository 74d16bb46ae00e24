/*
 * Works out, line by line, which packs and how much loose fruit leave a pallet, and finds lenders
 * for part packs that leave incomplete. The constructor first lowers the counts of the copied
 * lines by the processed packs, so that borrowFor draws on what is left.
 */
#include "features/donorrepack/LeavingFruit.h"

#include "rework/packs/DonorFruit.h"

#include <algorithm>

LeavingFruit::LeavingFruit(
    const ReworkPallet &pallet, const QList<PalletPacksModel> &leaving, const QList<PalletPacksModel> &intact)
    : m_leaving(leaving)
    , m_lenders(pallet.lines)
    , m_fruitPerPack(pallet.header.FruitPerPack)
{
    const QList<PalletPacksModel> processed = leaving + intact;
    for (GrowerPacksModel &line : m_lenders) {
        const int count = int(std::ranges::count(processed, line.GrowerLineId, &PalletPacksModel::GrowerLineId));
        // At the limit the line has nothing left to lend: with a limit of 5, five processed packs
        // set it to 0.
        const bool isUsedUp = count >= line.packLimit();
        line.AfterProcess_AvailableFruit = isUsedUp ? 0 : line.FruitCount;
        line.AfterProcess_AvailablePacks = line.PackCount = isUsedUp ? 0 : line.PackCount - count;
    }
}

LeavingFruit::Share LeavingFruit::shareOf(const GrowerPacksModel &line) const
{
    QStringList numbers;
    for (const PalletPacksModel &pack : m_leaving)
        if (pack.GrowerLineId == line.GrowerLineId)
            numbers << pack.PackNumber;
    if (numbers.size() >= line.packLimit())
        return {line.PackCount, line.FruitCount, numbers};
    return {int(numbers.size()), 0, numbers};
}

QList<GrowerDonorModel> LeavingFruit::borrowFor(GrowerPacksModel line)
{
    const int own = shareOf(line).fruit;
    // With 10 fruit per pack and 4 of its own, the line borrows 6; with 0 or 10 it borrows
    // nothing.
    if (own <= 0 || own >= m_fruitPerPack)
        return {};
    return GetDonorPacksForGrowerPack(line, m_fruitPerPack - own, m_lenders, m_fruitPerPack, true);
}
