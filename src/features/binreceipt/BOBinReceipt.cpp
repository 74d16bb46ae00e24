#include "features/binreceipt/BOBinReceipt.h"

#include "core/errors/Exception.h"
#include "database/Connection.h"
#include "database/Rows.h"
#include "pallets/header/FirstWith.h"
#include "settings/CurrentSystem.h"

namespace
{
template <class Row> Rows<Row> ofDocket(int receiptId)
{
    return Rows<Row>().where(&Row::ReceiptId, receiptId);
}

Rows<BinReceipt_Docket> docketsThatAre(bool finalized)
{
    return Rows<BinReceipt_Docket>().where(&BinReceipt_Docket::isFinalized, finalized);
}

QList<BinReceipt_Docket> ofThisSystem(const Rows<BinReceipt_Docket> &dockets)
{
    QList<BinReceipt_Docket> found = dockets.list();
    found.removeIf([](const BinReceipt_Docket &docket) { return Utils::isOfOtherSystem(docket.System); });
    return found;
}

/// A number may be typed in other letters than its label has. An earlier version has stored some as two dockets.
std::optional<BinReceipt_Docket> docketNumbered(const QString &docketNumber)
{
    QList<BinReceipt_Docket> dockets = ofThisSystem({});
    dockets.removeIf([&](const BinReceipt_Docket &docket) {
        return docket.DocketNumber.compare(docketNumber, Qt::CaseInsensitive) != 0;
    });
    const auto exactly = firstWith(dockets, &BinReceipt_Docket::DocketNumber, docketNumber);
    return exactly ? exactly : firstOf(dockets);
}

std::optional<BinReceipt_BinLotSmy> storedLotOf(const BinReceipt_Bin &bin)
{
    return ofDocket<BinReceipt_BinLotSmy>(bin.ReceiptId).where(&BinReceipt_BinLotSmy::BinLot, bin.BinLot).first();
}

template <class Work> auto atOnce(Work work)
{
    return DatabaseAsync::write([work] {
        Transaction transaction;
        auto result = work();
        transaction.commit();
        return result;
    });
}

std::optional<WholeDocket> firstWhole(const Rows<BinReceipt_Docket> &dockets)
{
    const auto docket = dockets.first();
    if (!docket)
        return std::nullopt;
    return WholeDocket{*docket, ofDocket<BinReceipt_Bin>(docket->ReceiptId).list(),
        ofDocket<BinReceipt_BinLotSmy>(docket->ReceiptId).orderBy(&BinReceipt_BinLotSmy::BinLot).list()};
}

void insertHere(BinReceipt_Docket &docket)
{
    docket.System = Utils::currentSystem();
    Database::insert(docket);
}

void deleteWhole(int receiptId)
{
    ofDocket<BinReceipt_BinLotSmy>(receiptId).remove();
    ofDocket<BinReceipt_Bin>(receiptId).remove();
    ofDocket<BinReceipt_Docket>(receiptId).remove();
}

bool deleteCountedBin(const QString &binNumber, int receiptId)
{
    const auto bin = ofDocket<BinReceipt_Bin>(receiptId).where(&BinReceipt_Bin::BinNumber, binNumber).first();
    if (!bin)
        return false;
    if (auto lot = storedLotOf(*bin)) {
        if (--lot->BinCount > 0)
            Database::update(*lot);
        else
            Database::remove(*lot);
    }
    Database::remove(*bin);
    return true;
}

void expectFewer(int receiptId, int binsGone, int binsLeft)
{
    const Rows<BinReceipt_Docket> rows = ofDocket<BinReceipt_Docket>(receiptId);
    if (const auto docket = rows.first())
        rows.set(&BinReceipt_Docket::ExpectedQty, std::max(docket->ExpectedQty - binsGone, binsLeft));
}

[[noreturn]] void failAsGone()
{
    throw Exception("The docket is no longer on this device.");
}
}

// What reads takes the writer's thread as well: it must find what was asked to be stored a moment ago.

QCoro::Task<QList<BinReceipt_Docket>> BOBinReceipt::GetDockets()
{
    return DatabaseAsync::write([] { return docketsThatAre(true).list(); });
}

QCoro::Task<std::optional<WholeDocket>> BOBinReceipt::GetFirstDocket()
{
    return DatabaseAsync::write([] {
        QList<int> receiptIds;
        for (const BinReceipt_Docket &docket : ofThisSystem(docketsThatAre(false))) {
            const auto whole = firstWhole(ofDocket<BinReceipt_Docket>(docket.ReceiptId));
            if (whole->bins.isEmpty())
                return whole;
            receiptIds << docket.ReceiptId;
        }
        const auto lastBin = Rows<BinReceipt_Bin>()
                                 .whereIn(&BinReceipt_Bin::ReceiptId, receiptIds)
                                 .orderByDescending(&BinReceipt_Bin::Id)
                                 .first();
        return lastBin ? firstWhole(ofDocket<BinReceipt_Docket>(lastBin->ReceiptId)) : std::nullopt;
    });
}

QCoro::Task<std::optional<int>> BOBinReceipt::FindDocket(QString docketNumber, int otherThan)
{
    return DatabaseAsync::write([=] {
        const auto docket = docketNumbered(docketNumber);
        return docket && docket->ReceiptId != otherThan ? std::optional(docket->ReceiptId) : std::nullopt;
    });
}

QCoro::Task<std::optional<WholeDocket>> BOBinReceipt::GetDocket(int receiptId)
{
    return DatabaseAsync::write([=] { return firstWhole(ofDocket<BinReceipt_Docket>(receiptId)); });
}

QCoro::Task<std::optional<WholeDocket>> BOBinReceipt::ReopenDocket(int receiptId)
{
    return atOnce([docket = ofDocket<BinReceipt_Docket>(receiptId)] {
        docket.set(&BinReceipt_Docket::isFinalized, false);
        return firstWhole(docket);
    });
}

QCoro::Task<BinReceipt_Docket> BOBinReceipt::SaveDocket(BinReceipt_Docket docket)
{
    return atOnce([docket] {
        BinReceipt_Docket stored = docket;
        if (stored.ReceiptId <= 0)
            insertHere(stored);
        else if (Database::update(stored) == 0)
            failAsGone();
        ofDocket<BinReceipt_BinLotSmy>(stored.ReceiptId).set(&BinReceipt_BinLotSmy::DocketNumber, stored.DocketNumber);
        return stored;
    });
}

QCoro::Task<int> BOBinReceipt::CountBinsToReplace(QString docketNumber)
{
    return DatabaseAsync::write([docketNumber] {
        const auto docket = docketNumbered(docketNumber);
        return docket ? ofDocket<BinReceipt_Bin>(docket->ReceiptId).where(&BinReceipt_Bin::ToBeProcessed, true).count()
                      : 0;
    });
}

QCoro::Task<WholeDocket> BOBinReceipt::ReplaceDocket(WholeDocket whole)
{
    return atOnce([whole] {
        WholeDocket stored = whole;
        const QString number = stored.docket.DocketNumber;
        if (const auto old = docketNumbered(number))
            deleteWhole(old->ReceiptId);
        insertHere(stored.docket);
        for (BinReceipt_Bin &bin : stored.bins)
            bin.ReceiptId = stored.docket.ReceiptId;
        for (BinReceipt_BinLotSmy &lot : stored.lots) {
            lot.ReceiptId = stored.docket.ReceiptId;
            lot.DocketNumber = number;
        }
        Database::insertAll(stored.bins);
        Database::insertAll(stored.lots);
        return stored;
    });
}

QCoro::Task<> BOBinReceipt::DeleteDockets(QList<int> receiptIds)
{
    return DatabaseAsync::write([receiptIds] {
        Transaction transaction;
        std::ranges::for_each(receiptIds, deleteWhole);
        transaction.commit();
    });
}

QCoro::Task<BOBinReceipt::Counted> BOBinReceipt::AddBin(BinReceipt_Bin bin)
{
    return atOnce([bin] {
        const auto docket = ofDocket<BinReceipt_Docket>(bin.ReceiptId).first();
        if (!docket)
            failAsGone();
        const BinReceipt_BinLotSmy newLot{.ReceiptId = bin.ReceiptId,
            .BinLot = bin.BinLot,
            .DocketNumber = docket->DocketNumber,
            .BinTemperature = ""};
        Counted stored{bin, storedLotOf(bin).value_or(newLot)};
        Database::insert(stored.bin);
        ++stored.lot.BinCount;
        if (stored.lot.Id > 0)
            Database::update(stored.lot);
        else
            Database::insert(stored.lot);
        return stored;
    });
}

QCoro::Task<> BOBinReceipt::ChangePickDate(int receiptId, DateTime before, DateTime now)
{
    co_await ofDocket<BinReceipt_Bin>(receiptId)
        .where(&BinReceipt_Bin::PickDate, before)
        .setAsync(&BinReceipt_Bin::PickDate, now);
}

QCoro::Task<> BOBinReceipt::UpdateBins(QList<BinReceipt_Bin> bins)
{
    return DatabaseAsync::write([bins] {
        Transaction transaction;
        for (const BinReceipt_Bin &bin : bins)
            Database::update(bin);
        transaction.commit();
    });
}

QCoro::Task<bool> BOBinReceipt::DeleteBinNumberForReceiptId(QString binNumber, int receiptId)
{
    return atOnce([=] { return deleteCountedBin(binNumber, receiptId); });
}

QCoro::Task<> BOBinReceipt::SaveLotEntries(BinReceipt_BinLotSmy lot)
{
    return DatabaseAsync::write([lot] {
        Database::execute("UPDATE BinReceipt_BinLotSmy SET BinTemperature = ?, EndOfMA = ? WHERE Id = ?",
            lot.BinTemperature, lot.EndOfMA, lot.Id);
    });
}

QCoro::Task<BOBinReceipt::Removal> BOBinReceipt::RemoveSentBins(int receiptId, QStringList binNumbers)
{
    return atOnce([=] {
        Removal removal;
        while (removal.bins < binNumbers.size() && deleteCountedBin(binNumbers[removal.bins], receiptId))
            ++removal.bins;
        removal.hasMissedOne = removal.bins < binNumbers.size();
        const int binsLeft = ofDocket<BinReceipt_Bin>(receiptId).count();
        removal.isDocketGone = removal.bins > 0 && binsLeft == 0;
        if (removal.isDocketGone)
            deleteWhole(receiptId);
        else if (removal.bins > 0)
            expectFewer(receiptId, removal.bins, binsLeft);
        return removal;
    });
}
