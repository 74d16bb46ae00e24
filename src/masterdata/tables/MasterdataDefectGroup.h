#pragma once

#include "database/Table.h"

struct MasterdataDefectGroup {
    TABLE(MasterdataDefectGroup)
    FIELD(int, DefectGroupID)
    FIELD(int, SampleTypeID)
    FIELD(QString, Description)
    FIELD(int, DefectGroupSortOrder)
};
