#pragma once

#include "database/Table.h"

struct MasterdataBrenmoRow {
    TABLE(MasterdataBrenmoRow)
    FIELD(int, Id)
    FIELD(QString, RowCode)
    FIELD(int, LocationRoomID)
    FIELD(bool, UseLevels)
    FIELD(QString, Level1)
    FIELD(QString, Level2)
    FIELD(QString, Level3)
    FIELD(bool, UsePositions)
    FIELD(int, MaxPositions)
};
