#pragma once

#include "core/records/Record.h"

/// A pallet under rework as a row of a list. `copyRecord` makes it of a header, all but CCStatus.
struct ReworkPalletModel {
    RECORD(ReworkPalletModel)
    FIELD(QString, PalletNumber)
    FIELD(int, Packs)
    FIELD(QString, CCStatus)
    FIELD(QString, DryMatter)
    FIELD(QString, Brand)
    FIELD(QString, Variety)
    FIELD(QString, FruitClass)
    FIELD(QString, FruitSize)
    FIELD(QString, GrowingMethod)
    FIELD(QString, PackType)
    FIELD(QString, LabellingIndicator)
    FIELD(QString, MarketHolds)
    FIELD(QString, InternalHolds)
};
