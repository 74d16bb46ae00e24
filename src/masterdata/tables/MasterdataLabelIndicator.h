#pragma once

#include "database/Table.h"

struct MasterdataLabelIndicator {
    TABLE(MasterdataLabelIndicator)
    FIELD(int, LabellingIndicatorID)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(int, ProduceId)
    FIELD(QString, ProduceCode)
    FIELD(QString, MaterialGroupId)
};
