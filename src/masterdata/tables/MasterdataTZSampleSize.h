#pragma once

#include "database/Table.h"

struct MasterdataTZSampleSize {
    TABLE(MasterdataTZSampleSize)
    FIELD(int, ID)
    FIELD(QString, Code)
};
