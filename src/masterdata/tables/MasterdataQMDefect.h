#pragma once

#include "database/Table.h"

/// Defects with their groups, per sample type.
struct MasterdataQMDefect {
    TABLE(MasterdataQMDefect)
    FIELD(int, DefectGroupId)
    FIELD(QString, DefectGroupDescription)
    FIELD(int, SampleTypeId)
    FIELD(QString, SampleTypeDescription)
    FIELD(int, GroupSortOrder)
    FIELD(int, DynamicList)
    FIELD(bool, ExcludeFromSummary)
    FIELD(int, DefectId)
    FIELD(QString, DefectDescription)
    FIELD(int, DefectSortOrder)
    FIELD(bool, IsPest)
    FIELD(int, DisplayTypeKey)
};
