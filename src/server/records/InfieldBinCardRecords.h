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
}
