#pragma once

#include "database/Table.h"

struct MasterdataConditioningIndicator {
    TABLE(MasterdataConditioningIndicator)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupId)
};
