#pragma once

#include "database/Table.h"

struct MasterdataVariety {
    TABLE(MasterdataVariety)
    FIELD(int, VarietyID)
    FIELD(QString, VarietyCode)
    FIELD(QString, VarietyDescription)
    FIELD(int, VarietyColor)
    FIELD(int, ProduceID)
    FIELD(QString, Produce)
    INDEXES({"VarietyCode", "ProduceID"})
};
