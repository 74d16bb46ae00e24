/*
 * Describes a run of bin cards as a range, StartNumber to EndNumber, where only the block may be
 * absent.
 */
#pragma once

#include "database/Table.h"

struct BinCardPrintJob {
    TABLE(BinCardPrintJob)
    FIELD(int, OrchardId)
    OPTIONAL_FIELD(int, BlockId)
    FIELD(int, VarietyId)
    FIELD(int, BinTypeId)
    FIELD(int, StartNumber)
    FIELD(int, EndNumber)
    FIELD(int, PickId)
};
