#pragma once

#include "database/Table.h"

/// An internal hold that the room map filters by.
struct RoomMapInternalHold {
    TABLE(RoomMapInternalHold)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
