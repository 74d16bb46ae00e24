#pragma once

#include "database/Table.h"

struct MasterdataWindDirection {
    TABLE(MasterdataWindDirection)
    enum WindDirectionIndex { NoWind = 5 };

    FIELD(int, WindDirectionId)
    FIELD(QString, WindDirectionCode)
};
