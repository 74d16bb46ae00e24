#pragma once

#include "database/Table.h"

struct MasterdataPackIndicator {
    TABLE(MasterdataPackIndicator)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupId)
};
