#pragma once

#include "database/Table.h"

struct MasterdataCustomerLabel {
    TABLE(MasterdataCustomerLabel)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupID)
};
