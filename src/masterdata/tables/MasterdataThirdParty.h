#pragma once

#include "database/Table.h"

/// Who else bins are transferred to.
struct MasterdataThirdParty {
    TABLE(MasterdataThirdParty)
    FIELD(int, ID)
    FIELD(QString, NSSLoadout_Location_Code)
    FIELD(QString, Description)
};
