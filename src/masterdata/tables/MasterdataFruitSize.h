#pragma once

#include "database/Table.h"

struct MasterdataFruitSize {
    TABLE(MasterdataFruitSize)
    FIELD(int, FruitSizeID)
    FIELD(QString, FruitSizeCode)
    FIELD(QString, FruitSizeDescription)
    FIELD(int, FruitSizeBackColor)
    FIELD(int, FruitSizeForeColor)
    FIELD(int, MaterialGroupID)
    FIELD(QString, MaterialGroup)
    INDEXES({"FruitSizeCode", "MaterialGroupID"})
};
