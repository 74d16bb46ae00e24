#pragma once

#include "database/Table.h"

struct MasterdataDiaryEventConfigurationDiaryEventBaseAttribute {
    TABLE(MasterdataDiaryEventConfigurationDiaryEventBaseAttribute)
    FIELD(int, DiaryEventConfigurationId)
    FIELD(int, DiaryEventBaseAttributeId)
};
