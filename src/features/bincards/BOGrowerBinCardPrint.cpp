#include "features/bincards/BOGrowerBinCardPrint.h"

#include <QCollator>

namespace
{
QCoro::Task<QList<GrowerBinPrint>> storedRanges()
{
    return Rows<GrowerBinPrint>()
        .orderBy(&GrowerBinPrint::GrowerCode)
        .orderBy(&GrowerBinPrint::MaturityAreaCode)
        .orderBy(&GrowerBinPrint::BinLotCode)
        .listAsync();
}

BinCardRow rowOfRange(const GrowerBinPrint &range)
{
    const auto row = std::make_shared<GrowerBinPrintModel>();
    row->setGrowerCode(range.GrowerCode);
    row->setMaturityAreaCode(range.MaturityAreaCode);
    row->setBinLotCode(range.BinLotCode);
    row->setProductionArea(range.ProductionArea);
    row->setVarietyCode(range.VarietyCode);
    row->setGrowingMethodCode(range.GrowingMethodCode);
    row->setDateRequested(range.DateRequested);
    row->setCardsRequested(range.CardsRequested);
    row->setCardsStartRange(range.CardsStartRange);
    row->setCardsPrinted(range.CardsPrinted);
    row->setCardsPrintedByBinlot(range.CardsPrintedByBinLot);
    return row;
}

/// A lot as the server lists it, with the counts of the range that is stored for it, if there is one.
GrowerBinPrint withStoredRange(GrowerBinPrint lot, const QList<GrowerBinPrint> &stored)
{
    const auto range = std::ranges::find_if(stored, [&](const GrowerBinPrint &row) {
        return row.BinLotCode == lot.BinLotCode && row.GrowerCode == lot.GrowerCode
            && row.MaturityAreaCode == lot.MaturityAreaCode;
    });
    if (range == stored.end())
        return lot;
    lot.DateRequested = range->DateRequested;
    lot.CardsRequested = range->CardsRequested;
    lot.CardsStartRange = range->CardsStartRange;
    lot.CardsPrinted = lot.CardsPrintedByBinLot = range->CardsPrintedByBinLot;
    return lot;
}
}

QCoro::Task<QList<BinCardRow>> BOGrowerBinCardPrint::GetGrowerList(QList<wire::GrowerApi> growers)
{
    const QList<GrowerBinPrint> stored = co_await storedRanges();
    std::ranges::stable_sort(growers, QCollator(), &wire::GrowerApi::growerCode);
    QList<BinCardRow> rows;
    for (const wire::GrowerApi &grower : std::as_const(growers)) {
        for (const wire::MaturityArea &area : grower.MaturityAreas) {
            for (const wire::BinLot &lot : area.BinLots) {
                const GrowerBinPrint listed{.GrowerCode = grower.growerCode,
                    .MaturityAreaCode = area.MaturityAreaCode,
                    .BinLotCode = lot.BinLotCode,
                    .ProductionArea = lot.ProductionArea,
                    .VarietyCode = area.VarietyCode,
                    .GrowingMethodCode = area.GrowingMethodCode,
                    .CardsStartRange = lot.CardsPrinted + 1};
                rows << rowOfRange(withStoredRange(listed, stored));
            }
        }
    }
    co_return rows;
}

QCoro::Task<QList<BinCardRow>> BOGrowerBinCardPrint::GetGrowersReadyToPrint()
{
    const QList<GrowerBinPrint> stored = co_await storedRanges();
    QList<BinCardRow> rows;
    std::ranges::transform(stored, std::back_inserter(rows), rowOfRange);
    co_return rows;
}

QCoro::Task<> BOGrowerBinCardPrint::ReplaceRange(const GrowerBinPrintModel &lot, int firstCard, int cards)
{
    const GrowerBinPrint range{.GrowerCode = lot.getGrowerCode(),
        .MaturityAreaCode = lot.getMaturityAreaCode(),
        .BinLotCode = lot.getBinLotCode(),
        .VarietyCode = lot.getVarietyCode(),
        .GrowingMethodCode = lot.getGrowingMethodCode(),
        .DateRequested = DateTime::today(),
        .CardsRequested = cards,
        .CardsStartRange = firstCard};
    const QString listed = lot.getProductionArea();
    const QStringList areas = listed.trimmed().isEmpty() ? QStringList{" "} : listed.split(',');

    return DatabaseAsync::write([range, areas] {
        Transaction transaction;
        Rows<GrowerBinPrint>().where(&GrowerBinPrint::BinLotCode, range.BinLotCode).remove();
        for (const QString &area : areas) {
            GrowerBinPrint row = range;
            row.ProductionArea = area;
            Database::insert(row);
        }
        transaction.commit();
    });
}

QCoro::Task<> BOGrowerBinCardPrint::UpdateBinCardCountForBinLot(QString binLotCode, QString blockCode, int cardsPrinted)
{
    return DatabaseAsync::write([=] {
        Transaction transaction;
        for (GrowerBinPrint row : Rows<GrowerBinPrint>().where(&GrowerBinPrint::BinLotCode, binLotCode).list()) {
            row.CardsStartRange += cardsPrinted;
            row.CardsPrintedByBinLot += cardsPrinted;
            if (row.ProductionArea == blockCode)
                row.CardsPrinted += cardsPrinted;
            Database::update(row);
        }
        transaction.commit();
    });
}

QCoro::Task<> BOGrowerBinCardPrint::RemoveRangesOfEarlierDays()
{
    co_await Rows<GrowerBinPrint>()
        .where(&GrowerBinPrint::DateRequested, FilterArguments::Is::Less, DateTime::today())
        .removeAsync();
}

QCoro::Task<> BOGrowerBinCardPrint::RemoveGrowerWithNoQtyToPrint()
{
    return DatabaseAsync::write(
        [] { Database::execute("DELETE FROM GrowerBinPrint WHERE CardsPrintedByBinLot = CardsRequested"); });
}
