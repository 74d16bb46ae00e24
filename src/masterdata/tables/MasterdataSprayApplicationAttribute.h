#pragma once

#include "database/Table.h"

struct MasterdataSprayApplicationAttribute {
    TABLE(MasterdataSprayApplicationAttribute)
    FIELD(int, SprayApplicationAttributeId)
    FIELD(QString, SprayApplicationAttributeName)
};
