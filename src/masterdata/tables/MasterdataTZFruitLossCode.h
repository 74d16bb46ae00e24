#pragma once

#include "database/Table.h"

struct MasterdataTZFruitLossCode {
    TABLE(MasterdataTZFruitLossCode)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
