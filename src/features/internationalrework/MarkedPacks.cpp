#include "features/internationalrework/MarkedPacks.h"

#include "core/text/AppResources.h"
#include "pallets/header/FirstWith.h"

MarkedPacks::MarkedPacks(QObject *parent)
    : QObject(parent)
{
    count();
}

void MarkedPacks::load(const QList<wire::Pack> &packs, int packCount)
{
    m_packs.clear();
    for (const wire::Pack &pack : packs)
        m_packs << PalletPacksModel{.PackNumber = pack.PackNumber,
            .Sequence = pack.Sequence,
            .Packrun = pack.Packrun,
            .GrowerLineId = -1,
            .IsDeleted = pack.PackStatus == "D"};
    m_packCount = packCount;
    count();
}

void MarkedPacks::unload()
{
    m_packs.clear();
    m_packCount.reset();
    count();
}

std::optional<PalletPacksModel> MarkedPacks::byNumber(const QString &number) const
{
    return firstWith(m_packs, &PalletPacksModel::PackNumber, number);
}

std::optional<PalletPacksModel> MarkedPacks::bySequence(int sequence) const
{
    return firstWith(m_packs, &PalletPacksModel::Sequence, sequence);
}

void MarkedPacks::setMarked(const QString &number, bool isMarked)
{
    const auto pack = std::ranges::find(m_packs, number, &PalletPacksModel::PackNumber);
    if (pack != m_packs.end())
        pack->IsScanned = isMarked;
    count();
}

void MarkedPacks::unmarkAll()
{
    for (PalletPacksModel &pack : m_packs)
        pack.IsScanned = false;
    count();
}

void MarkedPacks::removeMarked()
{
    const int removed = int(m_packs.removeIf([](const PalletPacksModel &pack) { return pack.IsScanned; }));
    if (m_packCount)
        *m_packCount -= removed;
    count();
}

QList<PalletPacksModel> MarkedPacks::marked() const
{
    QList<PalletPacksModel> packs = m_packs;
    packs.removeIf([](const PalletPacksModel &pack) { return !pack.IsScanned; });
    std::ranges::stable_sort(packs, {}, &PalletPacksModel::Sequence);
    return packs;
}

QStringList MarkedPacks::markedNumbers() const
{
    QStringList numbers;
    for (const PalletPacksModel &pack : marked())
        numbers << pack.PackNumber;
    return numbers;
}

void MarkedPacks::count()
{
    const QList<PalletPacksModel> packs = marked();
    QList<LossPacksGridEntry> rows = m_GridData.rows(); // for their order
    for (const PalletPacksModel &pack : packs)
        if (!firstWith(rows, &LossPacksGridEntry::GrowerCode, pack.Packrun))
            rows << LossPacksGridEntry{pack.Packrun};
    for (LossPacksGridEntry &row : rows)
        row.Packs = int(std::ranges::count(packs, row.GrowerCode, &PalletPacksModel::Packrun));
    rows.removeIf([](const LossPacksGridEntry &row) { return row.Packs == 0; });
    m_GridData.replaceRange(rows);
    setXofY(m_packCount ? QString("%1 %2 %3").arg(packs.size()).arg(AppResources::of()).arg(*m_packCount) : "");
}
