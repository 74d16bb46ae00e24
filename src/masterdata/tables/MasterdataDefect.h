#pragma once

#include "database/Table.h"

struct MasterdataDefect {
    TABLE(MasterdataDefect)
    FIELD(int, DefectID)
    FIELD(QString, Description)
};
