#pragma once

#include "database/Table.h"

/// The pack types that a material group allows, with what they stand for.
struct ValidPackTypes {
    TABLE(ValidPackTypes)
    AUTO_KEY(Id)
    FIELD(int, MaterialGroupID)
    FIELD(QString, PackTypeCode)
    FIELD(QString, MaterialNumber)
    FIELD(int, FruitClassID)
    FIELD(int, GrowMethodID)
    FIELD(int, VarietyID)
    FIELD(int, BrandID)
    FIELD(int, FruitSizeID)
    FIELD(int, PacksPerPallet)
    FIELD(QString, PackCategory)
    FIELD(int, LabellingIndicatorID)
    FIELD(QString, LabellingIndicatorCode)
};
