#pragma once

#include "database/Table.h"

struct MasterdataQMPackrun {
    TABLE(MasterdataQMPackrun)
    FIELD(QString, Packrun)
    FIELD(QString, GrowerCode)
    FIELD(QString, GrowerName)
    FIELD(QString, MaturityArea)
    FIELD(QString, FruitClass)
    FIELD(QString, Variety)
    FIELD(QString, GrowMethod)
    FIELD(QString, Packhouse)
    FIELD(QString, CurrentBatch)
    FIELD(bool, IsCurrentPackrun)
    FIELD(int, SystemDataProviderId)
    FIELD(QString, SystemDataProviderName)
};
