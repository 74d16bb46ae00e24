#pragma once

#include "rework/pallet/ReworkPallet.h"

/// What one grower line gives for packs that leave their pallet, be they moved or lost.
struct PackPayment {
    FruitTaken taken;
    /// Of the packs.
    QString packrun;
    /// Those that go with this fruit.
    QStringList packNumbers{};
    /// Of the line, where that is of another packrun and lends its fruit.
    std::optional<QString> lenderPackrun{};

    friend bool operator==(const PackPayment &, const PackPayment &) = default;
};

/// Who lends the fruit that the part pack of a packrun lacks, out of what is `left` of the pallet. A whole pack's is
/// missing where the packrun has no fruit at all. `taker` is its first line, as it was at first.
using LendFruit
    = std::function<QList<GrowerDonorModel>(const GrowerPacksModel &taker, int missing, const ReworkPallet &left)>;

/// Who pays for these packs of these pallets. A packrun pays for its own: with whole packs, the first line's first,
/// then with loose fruit. Only what its part pack lacks then is lent: a pack beyond that has no fruit, and goes as it
/// is.
///
/// Payments come in the order in which their packruns were scanned, each packrun's own before what is lent to it. Apart
/// from that the order of the packs changes nothing. A pack whose packrun has no line on its pallet is left out.
QList<PackPayment> payForPacks(
    const QList<ReworkPallet> &pallets, const QList<PalletPacksModel> &packs, const LendFruit &lend = {});
