#pragma once

#include "database/Table.h"

struct MasterdataLoadoutPriority {
    TABLE(MasterdataLoadoutPriority)
    FIELD(int, Id)
    FIELD(QString, Code)
};
