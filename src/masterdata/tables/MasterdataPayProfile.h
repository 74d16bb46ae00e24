#pragma once

#include "database/Table.h"

struct MasterdataPayProfile {
    TABLE(MasterdataPayProfile)
    FIELD(int, PayProfileId)
    FIELD(QString, ProfileName)
    FIELD(int, ActivityId)
    FIELD(int, SubActivityId)
};
