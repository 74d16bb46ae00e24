#pragma once

#include "database/Table.h"

struct MasterdataDiaryEventConfigurationSprayProductAttribute {
    TABLE(MasterdataDiaryEventConfigurationSprayProductAttribute)
    FIELD(int, DiaryEventConfigurationId)
    FIELD(int, SprayProductAttributeId)
    FIELD(int, SortOrder)
};
