#pragma once

#include "database/Table.h"

struct MasterdataSampleSize {
    TABLE(MasterdataSampleSize)
    FIELD(int, SampleSizeID)
    FIELD(int, SampleTypeID)
    FIELD(QString, Description)
    FIELD(int, FruitClass)
};
