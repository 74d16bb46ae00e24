#pragma once

#include "database/Table.h"

struct MasterdataBrenmoCoolstore {
    TABLE(MasterdataBrenmoCoolstore)
    FIELD(int, Id)
    FIELD(QString, Site)
    FIELD(QString, Description)
    FIELD(int, MaterialGroupID)
    FIELD(int, CoolstoreIntegrationID)
};
