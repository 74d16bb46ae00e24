#pragma once

#include "database/Table.h"

/// What quantity is plausible, per orchard row and activity.
struct MasterdataRowActivityQuantityValidation {
    TABLE(MasterdataRowActivityQuantityValidation)
    FIELD(int, RowActivityQuantityValidationId)
    FIELD(int, RowId)
    FIELD(int, ActivityId)
    OPTIONAL_FIELD(int, SubActivityId)
    FIELD(int, Quantity)
    FIELD(bool, RowComplete)
};
