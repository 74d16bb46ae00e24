#pragma once

#include "core/records/Record.h"

/// One pack of a pallet, and what the operator has done with it.
struct PalletPacksModel {
    RECORD(PalletPacksModel)
    FIELD(QString, PalletNumber)
    FIELD(QString, PackNumber, "")
    /// Short enough to type, but not unique: other packruns and pallets use it too.
    FIELD(int, Sequence)
    FIELD(QString, Packrun)
    FIELD(QString, GrowerCode, "")
    /// 0 when no line of its pallet has its packrun.
    FIELD(int, GrowerLineId)
    /// Of a full pack.
    FIELD(int, FruitCount)
    /// The server has it as deleted; it is brought back before it is booked.
    FIELD(bool, IsDeleted)
    FIELD(bool, IsScanned)
    FIELD(bool, IsLoss)
    FIELD(bool, IsSaved)
};
