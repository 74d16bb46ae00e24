#pragma once

#include "database/Table.h"

/// Combinations of variety, fruit class and growing method, per material group and produce.
struct MasterdataFruitGroup {
    TABLE(MasterdataFruitGroup)
    FIELD(QString, FruitGroup)
    FIELD(QString, VarietyCode)
    FIELD(QString, VarietyDescription)
    FIELD(QString, FruitClassCode)
    FIELD(QString, FruitClassDescription)
    FIELD(QString, GrowingMethodCode)
    FIELD(QString, GrowingMethodDescription)
    FIELD(QString, MaterialGroupCode)
    FIELD(QString, ProduceCode)
    FIELD(int, VarietyId)
    FIELD(int, FruitClassId)
    FIELD(int, GrowingMethodId)
    FIELD(int, MaterialGroupId)
    FIELD(int, ProduceId)
};
