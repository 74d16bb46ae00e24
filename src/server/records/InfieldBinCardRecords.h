#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Bin cards printed in the orchard.
namespace wire
{
struct MasterdataInfieldBinCardPrintingModel {
    PLAIN_RECORD(MasterdataInfieldBinCardPrintingModel)
    LIST_FIELD(wire::PickingGangModel, PickingGangs)
    LIST_FIELD(wire::ProductionFacilityModel, ProductionFacilities)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
    FIELD(bool, Result)
};

struct BinLot {
    PLAIN_RECORD(BinLot, record::ExactNames)
    FIELD(QString, BinLotCode)
    FIELD(QString, ProductionArea) ///< all of them, with commas between
    FIELD(int, CardsPrinted) ///< as many as the server has issued
};

struct MaturityArea {
    PLAIN_RECORD(MaturityArea, record::ExactNames)
    FIELD(QString, MaturityAreaCode)
    FIELD(QString, VarietyCode)
    FIELD(QString, GrowingMethodCode)
    LIST_FIELD(wire::BinLot, BinLots)
};

struct GrowerApi {
    PLAIN_RECORD(GrowerApi, record::ExactNames)
    FIELD(QString, growerCode)
    LIST_FIELD(wire::MaturityArea, MaturityAreas)
};
}
