#pragma once

#include "database/Table.h"

/// A labelling indicator that the room map filters by.
struct RoomMapLabelIndicator {
    TABLE(RoomMapLabelIndicator)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(int, MaterialGroupId)
    FIELD(QString, MaterialGroup)
    FIELD(int, BrandId)
    FIELD(QString, Brand)
};
