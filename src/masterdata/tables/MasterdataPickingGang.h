#pragma once

#include "database/Table.h"

struct MasterdataPickingGang {
    TABLE(MasterdataPickingGang)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Lookup)
    FIELD(int, ProduceID)
    INDEXES({"Code"})
};
