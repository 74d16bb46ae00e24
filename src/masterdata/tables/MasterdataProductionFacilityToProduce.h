#pragma once

#include "database/Table.h"

/// How bins are numbered, per facility and produce.
struct MasterdataProductionFacilityToProduce {
    TABLE(MasterdataProductionFacilityToProduce)
    FIELD(int, ID)
    FIELD(int, ProductionFacilityID)
    FIELD(int, ProduceID)
    FIELD(int, BinProducePrefix)
    FIELD(QString, MultiGrowerBinPrefix)
    FIELD(bool, BinReceiptUsePickBlock)
};
