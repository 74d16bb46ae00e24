#pragma once

#include "database/Table.h"

/// The combinations of brand, fruit class and marketer that exist.
struct MasterdataValidBrand {
    TABLE(MasterdataValidBrand)
    FIELD(QString, ValidBrand)
    FIELD(QString, Code)
    FIELD(QString, FruitClass)
    FIELD(QString, Marketer)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupID)
};
