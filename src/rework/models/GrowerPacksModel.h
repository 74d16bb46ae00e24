#pragma once

#include "core/records/Record.h"

/// The counts of one grower line: of a pallet as it was read, or of the packs that were entered for it.
struct GrowerPacksModel {
    RECORD(GrowerPacksModel)
    FIELD(int, GrowerLineId)
    FIELD(QString, GrowerCode)
    FIELD(QString, Packrun)
    FIELD(QString, CCStatus)
    /// Whole packs, and the loose fruit beside them.
    FIELD(int, PackCount)
    FIELD(int, FruitCount)
    FIELD(int, FruitOnPallet)
    /// How many of the pallet's live packs belong to it.
    FIELD(int, PackIDs)
    FIELD(int, DonorFruit)
    /// What it can still lend to the part pack of another line.
    FIELD(int, AfterProcess_AvailablePacks)
    FIELD(int, AfterProcess_AvailableFruit)
    FIELD(bool, IsPreferThisLineAsDonor)
    /// Lends nothing.
    FIELD(bool, IsProcessed)

    /// A pass reaches us as the check's own "P", or as "Y".
    bool hasPassedCheck() const { return CCStatus.toUpper() == "P" || CCStatus.toUpper() == "Y"; }
    /// How many packs can be taken off it: the whole ones, and one more for loose fruit.
    int packLimit() const { return PackCount + (FruitCount > 0 ? 1 : 0); }
    int totalFruit(int fruitPerPack) const { return PackCount * fruitPerPack + FruitCount; }
};

/// The fruit that one line lends to complete a pack of another.
struct GrowerDonorModel {
    int GrowerLineId = 0;
    QString Packrun;
    int DonorFruit = 0;

    friend bool operator==(const GrowerDonorModel &, const GrowerDonorModel &) = default;
};
