#pragma once

#include "database/Table.h"

struct MasterdataPlant {
    TABLE(MasterdataPlant)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupId)
};
