#pragma once

#include "database/Table.h"

struct MasterdataPackManufacturer {
    TABLE(MasterdataPackManufacturer)
    FIELD(int, PackManufacturerID)
    FIELD(QString, PackManufacturerCode)
    FIELD(QString, PackManufacturerDescription)
    FIELD(int, RuruvaziIntegrationID)
    INDEXES({"RuruvaziIntegrationID", "PackManufacturerCode"})
};
