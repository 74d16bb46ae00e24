#pragma once

#include "database/Table.h"

struct MasterdataQMPackType {
    TABLE(MasterdataQMPackType)
    FIELD(int, PackTypeId)
    FIELD(QString, PackTypeCode)
    FIELD(QString, PackTypeDescription)
};
