#pragma once

#include "database/Table.h"

struct MasterdataQMFruitSize {
    TABLE(MasterdataQMFruitSize)
    FIELD(int, FruitSizeId)
    FIELD(QString, FruitSizeCode)
    FIELD(int, FruitSizeBackgroundColorInt)
    FIELD(int, FruitSizeForegroundColorInt)
    FIELD(int, SystemDataProviderId)
};
