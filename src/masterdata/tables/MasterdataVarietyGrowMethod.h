#pragma once

#include "database/Table.h"

/// Combinations of variety and growing method.
struct MasterdataVarietyGrowMethod {
    TABLE(MasterdataVarietyGrowMethod)
    FIELD(QString, VarGM)
    FIELD(QString, VarietyCode)
    FIELD(QString, VarietyDescription)
    FIELD(QString, GrowingMethodCode)
    FIELD(QString, GrowingMethodDescription)
    FIELD(QString, ProduceCode)
    FIELD(int, VarietyId)
    FIELD(int, GrowingMethodId)
    FIELD(int, ProduceId)
};
