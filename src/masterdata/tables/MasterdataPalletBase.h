#pragma once

#include "database/Table.h"

struct MasterdataPalletBase {
    TABLE(MasterdataPalletBase)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(int, MaterialGroupID)
};
