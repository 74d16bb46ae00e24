#pragma once

#include "database/Table.h"

struct MasterdataDiaryEventConfigurationSprayApplicationAttribute {
    TABLE(MasterdataDiaryEventConfigurationSprayApplicationAttribute)
    FIELD(int, DiaryEventConfigurationId)
    FIELD(int, SprayApplicationAttributeId)
    FIELD(int, SortOrder)
};
