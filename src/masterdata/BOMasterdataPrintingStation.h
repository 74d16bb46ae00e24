#pragma once

#include "masterdata/tables/MasterdataPrintingStation.h"

#include <QCoroTask>

/// Finds the stations at which labels are asked for.
struct BOMasterdataPrintingStation {
    static QCoro::Task<QList<MasterdataPrintingStation>> GetPrintingStationAsync();

    /// Empties the stations and their drops. The next download brings them again.
    static QCoro::Task<> RemoveAllMasterdataPLCNode();
};
