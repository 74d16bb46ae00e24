/*
 * Turns the grower lines of an enquiry into row objects for a grid, one for each line, with the
 * fruit total worked out from the pallet's header.
 */
#pragma once

#include "pallets/rows/CCKGrowerLine.h"
#include "server/records/EnquiryRecords.h"

/// The rows of a CheckedLinesGrid, in the server's order.
inline QList<std::shared_ptr<CCKGrowerLine>> checkedLinesOf(
    const wire::PalletdataHeader &header, const QList<wire::PalletdataGrowerlines> &lines)
{
    QList<std::shared_ptr<CCKGrowerLine>> rows;
    for (const wire::PalletdataGrowerlines &line : lines) {
        CCKGrowerLine &row = *rows.emplaceBack(std::make_shared<CCKGrowerLine>());
        row.GrowerCode = line.Grower;
        row.Packrun = line.Packrun;
        row.MaturityAreaCode = line.MaturityArea;
        row.Packs = line.Packs;
        row.Fruit = line.Fruit;
        row.MarketHolds = line.MarketHolds;
        row.Batch = line.Batch;
        row.ProductionRun = line.ProductionRun;
        // Whole packs and loose fruit together: with 30 fruit per pack, 4 packs and 5 loose fruit
        // make 125.
        row.FruitQuantity = header.FruitPerPack * line.Packs + line.Fruit;
        row.setCCKStatus(line.ConditionCheckStatus);
    }
    return rows;
}
