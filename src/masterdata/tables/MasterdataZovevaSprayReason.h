#pragma once

#include "database/Table.h"

struct MasterdataZovevaSprayReason {
    TABLE(MasterdataZovevaSprayReason)
    FIELD(int, ZovevaSprayReasonId)
    FIELD(QString, ZovevaSprayReasonDescription)
};
