#pragma once

#include "database/Table.h"

struct MasterdataDiaryEventTypeAttribute {
    TABLE(MasterdataDiaryEventTypeAttribute)
    FIELD(int, DiaryEventTypeAttributeId)
    FIELD(int, DiaryEventTypeId)
    FIELD(bool, IsRequired)
    FIELD(QString, DataType)
};
