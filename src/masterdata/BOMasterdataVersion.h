#pragma once

#include "database/MasterdataVersion.h"
#include "masterdata/Masterdata.h"

/// Which data of each masterdata area the device has.
struct BOMasterdataVersion {
    /// A new one when the area was never downloaded, or when nobody can tell: then it is downloaded whole.
    static QCoro::Task<MasterdataVersion> GetMasterdataVersionByType(Masterdata::MasterdataType type);
    /// Makes the next download bring the whole area.
    static QCoro::Task<> DeleteMasterdataVersionByType(Masterdata::MasterdataType type);

    /// The name under which an area's version is stored.
    static QString nameOf(Masterdata::MasterdataType type);
};
