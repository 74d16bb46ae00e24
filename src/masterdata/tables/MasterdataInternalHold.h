#pragma once

#include "database/Table.h"

/// The internal holds that can be put on pallets.
struct MasterdataInternalHold {
    TABLE(MasterdataInternalHold)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
    /// These three say what the operator did in the grid.
    FIELD(bool, IsSelected)
    FIELD(bool, IsAdded)
    FIELD(bool, IsRemoved)
    FIELD(bool, IsBlocked)
};
