#pragma once

#include "database/Table.h"

struct MasterdataMaturityIndicator {
    TABLE(MasterdataMaturityIndicator)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
