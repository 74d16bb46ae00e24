#pragma once

#include "database/Table.h"

/// A row of an orchard.
struct MasterdataRow {
    TABLE(MasterdataRow)
    FIELD(int, RowId)
    FIELD(int, OrchardId)
    FIELD(int, BlockId)
    FIELD(int, RowNumber)
    FIELD(int, RowTotalTrees)
};
