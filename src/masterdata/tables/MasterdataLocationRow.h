#pragma once

#include "database/Table.h"

/// A row in a location room.
struct MasterdataLocationRow {
    TABLE(MasterdataLocationRow)
    FIELD(int, RowID)
    FIELD(QString, RowCode)
    FIELD(int, RoomID)
    FIELD(int, UseLevels)
    FIELD(QString, Level1)
    FIELD(QString, Level2)
    FIELD(QString, Level3)
    FIELD(bool, UsePositions)
    FIELD(int, MaxPositions)
    INDEXES({"RowCode"}, {"RowID"}, {"RoomID", "RowCode"})
};
