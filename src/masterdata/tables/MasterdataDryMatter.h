#pragma once

#include "database/Table.h"

struct MasterdataDryMatter {
    TABLE(MasterdataDryMatter)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    /// The same class in the coolstore system.
    FIELD(int, VireloId)
};
