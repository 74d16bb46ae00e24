#pragma once

#include "database/Table.h"

struct MasterdataQMRuleSet {
    TABLE(MasterdataQMRuleSet)
    FIELD(int, SampleTypeId)
    FIELD(QString, SampleTypeDescription)
    FIELD(int, SampleTypeRuleSetId)
    FIELD(QString, SampleTypeRuleSetDescription)
    FIELD(int, DefaultSampleSize)
    FIELD(bool, IsPhytoRuleSet)
    FIELD(int, RequiredSampleSize)
};
