#pragma once

#include "database/Table.h"

struct MasterdataDryMatter {
    TABLE(MasterdataDryMatter)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    /// The coolstore system's own identifier.
    FIELD(int, VireloId)
};
