#pragma once

#include "database/Table.h"

struct MasterdataQMFruitClass {
    TABLE(MasterdataQMFruitClass)
    FIELD(int, FruitClassId)
    FIELD(QString, FruitClassCode)
    FIELD(QString, FruitClassDescription)
    FIELD(int, SystemDataProviderId)
};
