#pragma once

#include "database/Table.h"

struct MasterdataTZDefectGroup {
    TABLE(MasterdataTZDefectGroup)
    FIELD(int, ID)
    FIELD(QString, Description)
};
