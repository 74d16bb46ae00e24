#pragma once

#include "database/Table.h"

struct MasterdataSampleTypeGroup {
    TABLE(MasterdataSampleTypeGroup)
    FIELD(int, SampleTypeGroupID)
    FIELD(QString, SampleTypeGroupName)
};
