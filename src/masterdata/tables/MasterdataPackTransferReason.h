#pragma once

#include "database/Table.h"

struct MasterdataPackTransferReason {
    TABLE(MasterdataPackTransferReason)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(int, MaterialGroupId)
};
