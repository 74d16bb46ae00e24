#pragma once

#include "database/Table.h"

struct MasterdataGrader {
    TABLE(MasterdataGrader)
    FIELD(int, ID)
    FIELD(QString, Description)
    FIELD(QString, Code)
    FIELD(int, ProductionFacilityID)
};
