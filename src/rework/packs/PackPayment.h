#pragma once

#include "rework/pallet/ReworkPallet.h"

/// What one grower line gives for packs that leave their pallet, be they moved or lost.
struct PackPayment {
    FruitTaken taken;
    /// Of the packs.
    QString packrun;
    /// Those that go with this fruit. A part pack is the last one.
    QStringList packNumbers{};
    /// Of the line, where that is of another packrun and lends its fruit.
    std::optional<QString> lenderPackrun{};
    /// What these packs lack, as nobody lends it.
    int missingFruit = 0;

    friend bool operator==(const PackPayment &, const PackPayment &) = default;
};

/// Who lends the fruit that the packs of one packrun lack, out of what is `left` of the pallet. It is less than a
/// pack's unless the pallet has more packs than fruit. `taker` is the packrun's first line, as it was at first.
using LendFruit
    = std::function<QList<GrowerDonorModel>(const GrowerPacksModel &taker, int missing, const ReworkPallet &left)>;

/// Who pays for these packs of these pallets. A packrun pays for its own: with whole packs, the first line's first,
/// then with loose fruit. Only what is missing then is lent.
///
/// Payments come in the order in which their packruns were scanned, each packrun's own before what is lent to it. Apart
/// from that the order of the packs changes nothing. A pack whose packrun has no line on its pallet is left out.
QList<PackPayment> payForPacks(
    const QList<ReworkPallet> &pallets, const QList<PalletPacksModel> &packs, const LendFruit &lend = {});
