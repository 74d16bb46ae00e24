#pragma once

#include "database/Table.h"

struct MasterdataPackrun {
    TABLE(MasterdataPackrun)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
