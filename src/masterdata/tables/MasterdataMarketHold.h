#pragma once

#include "database/Table.h"

struct MasterdataMarketHold {
    TABLE(MasterdataMarketHold)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, ProductRestrictionDescription)
    INDEXES({"Code"})
};
