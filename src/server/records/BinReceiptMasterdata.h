/*
 * Holds the lists a user picks from when receiving bins, along with settings that shape the
 * receipt. MasterdataBinReceiptsModel delivers them all in one answer as flat lists, linked by
 * ids.
 */
#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Choices of the bin receipt.
namespace wire
{
// Its fields speak of pallet types, unlike those of MasterdataBinTypeModel, so the two cannot
// stand in for each other.
struct BinTypesModel {
    PLAIN_RECORD(BinTypesModel)
    FIELD(int, PalletTypeID)
    FIELD(QString, PalletTypeCode)
    FIELD(QString, PalletTypeDescription)
    FIELD(Decimal, TareWeight)
    FIELD(int, ProduceID)
};

struct TarselSettingsModel {
    PLAIN_RECORD(TarselSettingsModel)
    FIELD(QString, Description)
    FIELD(QString, Value)
};

/// How bins of one produce are numbered at a packhouse.
struct ProductionFacilityToProduceModel {
    // BinProducePrefix is a number and loses leading zeros: 07 becomes 7. MultiGrowerBinPrefix is
    // text and keeps them.
    PLAIN_RECORD(ProductionFacilityToProduceModel)
    FIELD(int, Id)
    FIELD(int, ProductionFacilityID)
    FIELD(int, ProduceID)
    FIELD(int, BinProducePrefix)
    FIELD(QString, MultiGrowerBinPrefix)
    FIELD(bool, BinReceiptUsePickBlock)
};

struct MasterdataBinReceiptsModel {
    PLAIN_RECORD(MasterdataBinReceiptsModel)
    LIST_FIELD(wire::PickingGangModel, PickingGangs)
    LIST_FIELD(wire::StorageMethodModel, StorageMethods)
    LIST_FIELD(wire::BinTypesModel, BinTypes)
    LIST_FIELD(wire::ProductionFacilityModel, ProductionFacilities)
    LIST_FIELD(wire::TarselSettingsModel, TarselSettings)
    LIST_FIELD(wire::ProductionFacilityToProduceModel, ProductionFacilityToProduce)
    LIST_FIELD(wire::TruckCompaniesModel, TruckCompaniesList)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
