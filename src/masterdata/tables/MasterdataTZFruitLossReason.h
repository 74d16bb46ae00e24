#pragma once

#include "database/Table.h"

struct MasterdataTZFruitLossReason {
    TABLE(MasterdataTZFruitLossReason)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
