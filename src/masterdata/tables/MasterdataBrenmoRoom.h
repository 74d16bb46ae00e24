#pragma once

#include "database/Table.h"

struct MasterdataBrenmoRoom {
    TABLE(MasterdataBrenmoRoom)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
