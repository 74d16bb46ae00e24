#include "features/binreceipt/DocketBins.h"

#include "core/async/Async.h"
#include "pallets/header/FirstWith.h"

const BinFields BinFields::PickGang{&BinReceipt_Bin::PickGang};
const BinFields BinFields::Location{&BinReceipt_Bin::Room, &BinReceipt_Bin::Row};

QString BinFields::textOf(const BinReceipt_Bin &bin) const
{
    QStringList texts;
    for (const auto field : *this)
        texts << bin.*field;
    texts.removeAll("");
    return texts.join('/');
}

void BinFields::copy(const BinReceipt_Bin &from, BinReceipt_Bin &to) const
{
    for (const auto field : *this)
        to.*field = from.*field;
}

DocketBins::DocketBins(const BinReceiptRules &rules, Scope &docket)
    : m_docket(docket)
    , m_rules(rules)
{
    connect(this, &DocketBins::changedIsShowAll, this, &DocketBins::RefreshBins);
}

void DocketBins::show(const WholeDocket &whole)
{
    *m_all = whole.bins;
    m_BinLotSmys.replaceRange(whole.lots);
    RefreshBins();
}

std::optional<BinReceipt_Bin> DocketBins::find(const QString &number) const
{
    return firstWith(*m_all, &BinReceipt_Bin::BinNumber, number);
}

std::optional<DateTime> DocketBins::lastPickDate() const
{
    return m_all->isEmpty() ? std::nullopt : std::optional(m_all->last().PickDate);
}

QCoro::Task<> DocketBins::changePickDate(DateTime before, DateTime now)
{
    co_await BOBinReceipt::ChangePickDate(m_all->last().ReceiptId, before, now);
    for (BinReceipt_Bin &bin : *m_all)
        if (bin.PickDate == before)
            bin.PickDate = now;
    RefreshBins();
}

std::optional<QString> DocketBins::textOfAll(const BinFields &fields) const
{
    QSet<QString> texts;
    for (const BinReceipt_Bin &bin : *m_all)
        if (bin.ToBeProcessed)
            texts << fields.textOf(bin);
    return texts.size() == 1 ? std::optional(*texts.begin()) : std::nullopt;
}

QCoro::Task<> DocketBins::changeAll(BinFields fields, BinReceipt_Bin chosen)
{
    QList<BinReceipt_Bin> bins = *m_all;
    for (BinReceipt_Bin &bin : bins)
        if (bin.ToBeProcessed)
            fields.copy(chosen, bin);
    co_await BOBinReceipt::UpdateBins(bins);
    *m_all = bins;
    RefreshBins();
}

QCoro::Task<> DocketBins::SaveBin(BinReceipt_Bin bin)
{
    const BOBinReceipt::Counted stored = co_await BOBinReceipt::AddBin(bin);
    *m_all << stored.bin;
    if (m_IsShowAll)
        m_Bins.append(stored.bin);
    recount();

    if (const int place = placeOfLot(bin.BinLot); place >= 0) {
        // Only the count: the operator may be typing its temperature.
        m_BinLotSmys.change(place, [&](BinReceipt_BinLotSmy &lot) { lot.BinCount = stored.lot.BinCount; });
        co_return;
    }
    const int next = m_BinLotSmys.indexIf([&](const BinReceipt_BinLotSmy &lot) { return lot.BinLot > bin.BinLot; });
    m_BinLotSmys.insert(m_rules.bins.sortsLots && next >= 0 ? next : m_BinLotSmys.size(), stored.lot);
}

QCoro::Task<> DocketBins::RemoveBin(BinReceipt_Bin bin)
{
    const auto isIt = [id = bin.Id](const BinReceipt_Bin &other) { return other.Id == id; };
    if (std::ranges::none_of(*m_all, isIt))
        co_return;
    co_await BOBinReceipt::DeleteBinNumberForReceiptId(bin.BinNumber, bin.ReceiptId);
    m_all->removeIf(isIt);
    m_Bins.removeIf(isIt);
    recount();

    const int place = placeOfLot(bin.BinLot);
    if (place >= 0 && m_BinLotSmys[place].BinCount > 1)
        m_BinLotSmys.change(place, [](BinReceipt_BinLotSmy &lot) { --lot.BinCount; });
    else if (place >= 0)
        m_BinLotSmys.removeAt(place);
}

QCoro::Task<> DocketBins::tickOff(BinReceipt_Bin bin)
{
    bin.ToBeProcessed = true;
    co_await BOBinReceipt::UpdateBins({bin});
    const auto isIt = [&](const BinReceipt_Bin &other) { return other.Id == bin.Id; };
    std::ranges::replace_if(*m_all, isIt, bin);
    if (const int place = m_Bins.indexIf(isIt); place >= 0 && m_IsShowAll)
        m_Bins.replace(place, bin);
    else if (place >= 0)
        m_Bins.removeAt(place);
    recount();
}

QList<BinReceipt_Bin> DocketBins::tickedWithoutRoom() const
{
    QList<BinReceipt_Bin> bins = *m_all;
    bins.removeIf([](const BinReceipt_Bin &bin) { return !bin.ToBeProcessed || !bin.Room.isEmpty(); });
    return bins;
}

QCoro::Task<> DocketBins::saveEntriesOf(BinReceipt_BinLotSmy lot)
{
    const Thrown thrown = co_await errorOf(BOBinReceipt::SaveLotEntries(lot));
    if (!thrown)
        co_return;
    const auto whole = co_await BOBinReceipt::GetDocket(lot.ReceiptId);
    const auto stored = whole ? firstWith(whole->lots, &BinReceipt_BinLotSmy::Id, lot.Id) : std::nullopt;
    if (const int place = placeOfLot(lot.BinLot); stored && place >= 0 && m_BinLotSmys[place].Id == lot.Id)
        m_BinLotSmys.replace(place, *stored);
    std::rethrow_exception(thrown);
}

void DocketBins::RefreshBins()
{
    QList<BinReceipt_Bin> listed = *m_all;
    if (!m_IsShowAll)
        listed.removeIf([](const BinReceipt_Bin &bin) { return bin.ToBeProcessed; });
    m_Bins.replaceRange(listed);
    recount();
}

void DocketBins::recount()
{
    setBinCount(int(m_all->size()));
    setBinValidatedCount(int(std::ranges::count(*m_all, true, &BinReceipt_Bin::ToBeProcessed)));
}

int DocketBins::placeOfLot(const QString &lot) const
{
    return m_BinLotSmys.indexIf([&](const BinReceipt_BinLotSmy &row) { return row.BinLot == lot; });
}
