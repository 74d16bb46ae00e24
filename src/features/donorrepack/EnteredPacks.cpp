/*
 * Keeps the packs entered in one step, matched by pack number, and publishes what the page shows
 * of them. Adding, removing and clearing each end in show, which rebuilds the summary by packrun
 * and the count. setRange moves the starting point of that count without touching the packs.
 */
#include "features/donorrepack/EnteredPacks.h"

#include <algorithm>

EnteredPacks::EnteredPacks(Scope &step)
{
    step.add([this](bool hasEnded, Scope::Changes &changes) {
        if (hasEnded)
            changes << [this] { clear(); };
    });
}

bool EnteredPacks::contains(const QString &packNumber) const
{
    return std::ranges::find(m_packs, packNumber, &PalletPacksModel::PackNumber) != m_packs.end();
}

int EnteredPacks::countOf(const QString &packrun) const
{
    return int(std::ranges::count(m_packs, packrun, &PalletPacksModel::Packrun));
}

QList<PalletPacksModel> EnteredPacks::on(const ReworkPallet &pallet) const
{
    QList<PalletPacksModel> packs = pallet.packs;
    // A pack that was entered but is no longer on the pallet drops out here, so the result can be
    // shorter than m_packs.
    packs.removeIf([this](const PalletPacksModel &pack) { return !contains(pack.PackNumber); });
    return packs;
}

QList<PalletPacksModel> EnteredPacks::foundOn(const ReworkPallet &pallet) const
{
    QList<PalletPacksModel> packs = on(pallet);
    packs.removeIf([](const PalletPacksModel &pack) { return !pack.IsDeleted; });
    return packs;
}

void EnteredPacks::setRange(int before, int total)
{
    m_before = before;
    setTotal(total);
    // With 10 packs before and 3 entered, the count is 13.
    setCount(m_before + int(m_packs.size()));
}

void EnteredPacks::add(const PalletPacksModel &pack)
{
    m_packs << pack;
    show();
}

void EnteredPacks::remove(const QString &packNumber)
{
    m_packs.removeIf([&](const PalletPacksModel &pack) { return pack.PackNumber == packNumber; });
    show();
}

void EnteredPacks::clear()
{
    m_packs.clear();
    m_isSaved = false;
    show();
}

void EnteredPacks::show()
{
    m_Summary.replaceRange(summaryByPackrun(m_packs));
    setCount(m_before + int(m_packs.size()));
}
