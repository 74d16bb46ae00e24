#pragma once

#include "database/Table.h"

struct MasterdataFruitLossReason {
    TABLE(MasterdataFruitLossReason)
    FIELD(QString, Category)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupId)
};
