#pragma once

#include "database/Table.h"

struct MasterdataSubBrand {
    TABLE(MasterdataSubBrand)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupID)
};
