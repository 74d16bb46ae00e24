#pragma once

#include "database/Table.h"

struct MasterdataReworkTeam {
    TABLE(MasterdataReworkTeam)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, MaterialGroupID)
    INDEXES({"Code"})
};
