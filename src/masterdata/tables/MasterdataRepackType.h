#pragma once

#include "database/Table.h"

struct MasterdataRepackType {
    TABLE(MasterdataRepackType)
    FIELD(int, ID)
    FIELD(QString, Description)
};
