#pragma once

#include "core/records/Record.h"

/// A material that a pallet under rework may be changed to.
struct ReworkMaterial {
    RECORD(ReworkMaterial)
    FIELD(QString, Brand)
    FIELD(QString, FruitClass)
    FIELD(QString, FruitSize)
    FIELD(QString, GrowingMethod)
    FIELD(QString, LabellingIndicator)
    FIELD(QString, Material)
    FIELD(QString, PackCategory)
    FIELD(QString, PackCode)
    FIELD(QString, PackStyle)
    FIELD(QString, PackType)
    FIELD(QString, Variety)
    FIELD(int, MaxFruitPerPallet)
};
