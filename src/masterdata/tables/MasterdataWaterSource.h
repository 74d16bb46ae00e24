#pragma once

#include "database/Table.h"

struct MasterdataWaterSource {
    TABLE(MasterdataWaterSource)
    FIELD(int, WaterSourceId)
    FIELD(QString, WaterSourceName)
};
