#pragma once

#include "core/records/Record.h"

/// What a grower line of a source pallet still holds: all of it is lost when the pallet is given up.
struct RollingFruitLossLineSmyModel {
    RECORD(RollingFruitLossLineSmyModel)
    FIELD(QString, PalletNumber)
    FIELD(QString, Packrun)
    FIELD(int, PacksToLoss)
    FIELD(int, FruitToLoss)
    /// Its pallet is the one whose losses are being booked.
    FIELD(bool, IsOkToLoss)
};
