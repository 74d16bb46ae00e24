#pragma once

#include "database/Table.h"

struct MasterdataDiaryEventBaseAttribute {
    TABLE(MasterdataDiaryEventBaseAttribute)
    FIELD(int, DiaryEventBaseAttributeId)
    FIELD(QString, DiaryEventBaseAttributeName)
};
