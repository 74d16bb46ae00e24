#pragma once

#include "masterdata/tables/MasterdataBinType.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "masterdata/tables/MasterdataPickingGang.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "masterdata/tables/MasterdataTruckCompanies.h"

#include <QCoroTask>

/// All that a code on a docket, a bin or a label may name, also what no picker offers. Read once, so that no scan waits
/// for a look-up.
struct BinReceiptLists {
    QList<MasterdataProductionFacility> facilities;
    QList<MasterdataTruckCompanies> truckingCompanies;
    QList<MasterdataPickingGang> gangs;
    QList<MasterdataBinType> binTypes;
    QList<MasterdataLocationRoom> rooms;
    QList<MasterdataLocationRow> rows;

    static QCoro::Task<BinReceiptLists> read();

    std::optional<MasterdataProductionFacility> GetProductionFacilityForCode(const QString &code) const;
    std::optional<MasterdataTruckCompanies> GetTruckCoForCode(const QString &code) const;
    std::optional<MasterdataPickingGang> GetPickGangForCodeAndProduceId(const QString &lookup, int produceId) const;
    std::optional<MasterdataBinType> GetBinTypeForCode(const QString &code) const;
};

/// The rows whose field has this value.
template <class Row> QList<Row> allWith(QList<Row> rows, int Row::*field, int value)
{
    rows.removeIf([&](const Row &row) { return row.*field != value; });
    return rows;
}
