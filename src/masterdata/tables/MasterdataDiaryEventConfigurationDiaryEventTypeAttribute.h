#pragma once

#include "database/Table.h"

struct MasterdataDiaryEventConfigurationDiaryEventTypeAttribute {
    TABLE(MasterdataDiaryEventConfigurationDiaryEventTypeAttribute)
    FIELD(int, DiaryEventConfigurationId)
    FIELD(int, DiaryEventTypeAttributeId)
    FIELD(QString, DiaryEventTypeAttributeName)
};
