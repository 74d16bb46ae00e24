#pragma once

#include "database/Table.h"

struct MasterdataMarketer {
    TABLE(MasterdataMarketer)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupID)
};
