#pragma once

#include "database/Table.h"

struct MasterdataEquipment {
    TABLE(MasterdataEquipment)
    FIELD(int, EquipmentId)
    FIELD(QString, EquipmentDescription)
    FIELD(int, TankSize)
};
