#pragma once

#include "database/Table.h"

struct MasterdataSprayArea {
    TABLE(MasterdataSprayArea)
    FIELD(int, SprayAreaId)
    FIELD(QString, SprayAreaDescription)
};
