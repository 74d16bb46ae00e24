#pragma once

#include "database/Rows.h"
#include "database/tables/GrowerBinPrint.h"
#include "features/bincards/GrowerBinPrintModel.h"
#include "masterdata/tables/MasterdataPickingGang.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "server/records/InfieldBinCardRecords.h"

/// The ranges of card numbers that the server has granted, kept on the device so that cards can be printed without a
/// network. The server never hears how many were printed.
struct BOGrowerBinCardPrint {
    /// A row for each of the server's lots, by grower, with the range that the device holds for it.
    static QCoro::Task<QList<BinCardRow>> GetGrowerList(QList<wire::GrowerApi> growers);
    /// A new row for each lot and production area that has a range; by grower, maturity area and lot.
    static QCoro::Task<QList<BinCardRow>> GetGrowersReadyToPrint();

    /// Takes the place of the lot's range before, wholly or not at all.
    static QCoro::Task<> ReplaceRange(const GrowerBinPrintModel &lot, int firstCard, int cards);
    /// Moves the whole lot on by so many cards, or back, and counts them for one production area.
    static QCoro::Task<> UpdateBinCardCountForBinLot(QString binLotCode, QString blockCode, int cardsPrinted);

    static QCoro::Task<> RemoveRangesOfEarlierDays();
    static QCoro::Task<> RemoveGrowerWithNoQtyToPrint();
};

/// Finds what bin cards are printed with. Both come by code.
struct BOMasterdataBinCardPrinting {
    static QList<MasterdataPickingGang> GetPickingGangs(int produceId)
    {
        using Gang = MasterdataPickingGang;
        return Rows<Gang>().where(&Gang::ProduceID, produceId).orderBy(&Gang::Code).list();
    }
    static QList<MasterdataProductionFacility> GetProductionFacilities()
    {
        return Rows<MasterdataProductionFacility>().orderBy(&MasterdataProductionFacility::Code).list();
    }
};
