#pragma once

#include "core/records/Record.h"

struct MasterdataActivityAreaLevel {
    RECORD(MasterdataActivityAreaLevel)
    enum ActivityAreaLevelIndex { OrchardGroup = 1, Orchard, AreaGroup, Block };

    FIELD(int, ActivityAreaLevelId)
    FIELD(QString, ActivityAreaLevelDescription)
};
