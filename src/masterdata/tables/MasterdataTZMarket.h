#pragma once

#include "database/Table.h"

struct MasterdataTZMarket {
    TABLE(MasterdataTZMarket)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
