#pragma once

#include "database/Table.h"

struct MasterdataExternalSprayDiarySystem {
    TABLE(MasterdataExternalSprayDiarySystem)
    FIELD(int, ExternalSprayDiarySystemId)
    FIELD(QString, ExternalSprayDiarySystemName)
    FIELD(bool, ShowExtraFields)
};
