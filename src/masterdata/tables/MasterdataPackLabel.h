#pragma once

#include "database/Table.h"

struct MasterdataPackLabel {
    TABLE(MasterdataPackLabel)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupID)
};
