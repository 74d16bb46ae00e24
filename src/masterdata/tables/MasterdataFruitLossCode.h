#pragma once

#include "database/Table.h"

struct MasterdataFruitLossCode {
    TABLE(MasterdataFruitLossCode)
    FIELD(int, LossCodeId)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupId)
};
