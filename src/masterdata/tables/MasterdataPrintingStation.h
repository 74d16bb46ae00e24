#pragma once

#include "database/Table.h"

struct MasterdataPrintingStation {
    TABLE(MasterdataPrintingStation)
    FIELD(int, PrintingStationId)
    FIELD(QString, PrintingStationCode)
    FIELD(int, GraderId)
};
