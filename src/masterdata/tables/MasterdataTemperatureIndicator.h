#pragma once

#include "database/Table.h"

struct MasterdataTemperatureIndicator {
    TABLE(MasterdataTemperatureIndicator)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupId)
};
