#pragma once

#include "database/Table.h"

struct MasterdataQMRoom {
    TABLE(MasterdataQMRoom)
    FIELD(QString, RoomCode)
    FIELD(QString, RoomDescription)
};
