#pragma once

#include "database/Table.h"

/// Which defects belong to which group, per sample type.
struct MasterdataDefectToDefectGroup {
    TABLE(MasterdataDefectToDefectGroup)
    FIELD(int, DefectToDefectGroupID)
    FIELD(int, SampleTypeID)
    FIELD(int, DefectGroupID)
    FIELD(int, DefectID)
    FIELD(int, DefectSortOrder)
};
