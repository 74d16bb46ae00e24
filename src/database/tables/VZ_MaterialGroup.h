#pragma once

#include "database/Table.h"

/// A material group of the custom envelopes.
struct VZ_MaterialGroup {
    TABLE(VZ_MaterialGroup)
    FIELD(int, Id)
    FIELD(QString, MaterialGroupCode)
    FIELD(bool, RequireChecklist)
};
