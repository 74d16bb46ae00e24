#pragma once

#include "database/Table.h"

/// What a configuration's card shows, by `DisplayOrder`.
struct MasterdataDiaryEventConfigurationCardAttribute {
    TABLE(MasterdataDiaryEventConfigurationCardAttribute)
    FIELD(int, DiaryEventCardAttributeId)
    FIELD(int, DiaryEventConfigurationId)
    OPTIONAL_FIELD(int, DiaryEventBaseAttributeId)
    OPTIONAL_FIELD(int, DiaryEventTypeAttributeId)
    OPTIONAL_FIELD(int, CustomAttributeId)
    FIELD(int, DisplayOrder)
};
