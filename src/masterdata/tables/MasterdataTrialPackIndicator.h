#pragma once

#include "database/Table.h"

struct MasterdataTrialPackIndicator {
    TABLE(MasterdataTrialPackIndicator)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupId)
};
