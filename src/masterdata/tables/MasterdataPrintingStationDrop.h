#pragma once

#include "database/Table.h"

/// The drops that a printing station serves.
struct MasterdataPrintingStationDrop {
    TABLE(MasterdataPrintingStationDrop)
    FIELD(int, PrintingStationId)
    FIELD(int, DropId)
    FIELD(QString, DropCode)
};
