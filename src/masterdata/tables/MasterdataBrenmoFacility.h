#pragma once

#include "database/Table.h"

struct MasterdataBrenmoFacility {
    TABLE(MasterdataBrenmoFacility)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
