#pragma once

#include "rework/pallet/ReworkPallet.h"

// A line's last pack is a part pack: lines of other packruns lend the fruit that makes it a whole one.
//
// Both searches take from the AfterProcess_Available counts of `growerLines`, the lines with fewest packs first, and
// answer who lends how much; the FruitCount of `grower`, which may be one of them, becomes 0. Where the lenders have
// too little no line changes: the answer is empty or, with `isNotifyIfNotMatch`, a CustomException. Asking for more
// than a pack is always one.

/// For a pack that is lost; up to a whole pack may be asked for. A lender with too little loose fruit opens a pack.
QList<GrowerDonorModel> GetDonorPacks(GrowerPacksModel &grower, int borrowQty, QList<GrowerPacksModel> &growerLines,
    int fruitPerPack, bool isNotifyIfNotMatch);

/// For a pack that is moved; less than a whole pack may be asked for. The preferred line lends first, then one that
/// has exactly what is missing. The others open a pack only while their PackCount is above 0: give it as the packs
/// that are left, or as 0 where they are to lend loose fruit only.
QList<GrowerDonorModel> GetDonorPacksForGrowerPack(GrowerPacksModel &grower, int borrowQty,
    QList<GrowerPacksModel> &growerLines, int fruitPerPack, bool isNotifyIfNotMatch);

// Pages that restack pallets ask in another order, and take what there is.

/// The lines of the other packruns, those with the fewest packs first and then those with the least loose fruit.
QList<GrowerPacksModel> lendersFor(const QString &packrun, const ReworkPallet &left);
/// Loose fruit, of one after the other.
QList<GrowerDonorModel> lendLooseFruit(int missing, const QList<GrowerPacksModel> &lenders);
