#pragma once

#include "rework/models/GrowerPacksModel.h"
#include "rework/models/PalletPacksModel.h"

#include <QStringList>

/// The fruit that one line gave to packs of another.
struct ReworkPalletLineDonorModel {
    QString Pallet;
    QString Packrun;
    int GrowerLineId = 0;
    int Fruit = 0;

    friend bool operator==(const ReworkPalletLineDonorModel &, const ReworkPalletLineDonorModel &) = default;
};

/// What is taken from one line of one pallet: whole packs, its own loose fruit, and what other lines lend.
struct ReworkPalletLineScanModel {
    QString PalletNumber;
    QString Packrun;
    int GrowerLineId = 0;
    int PackCount = 0;
    int FruitCount = 0;
    QStringList PackNumbers{};
    QList<ReworkPalletLineDonorModel> DonorLines{};
    /// What the line held when the first of it was taken.
    int PacksInitial = 0;
    int FruitInitial = 0;

    /// What a part pack brought with it, so that it can take exactly that away again.
    struct PartPack {
        QString PackNumber;
        int Fruit = 0;
        QList<ReworkPalletLineDonorModel> DonorLines;

        friend bool operator==(const PartPack &, const PartPack &) = default;
    };
    QList<PartPack> PartPacks{};

    friend bool operator==(const ReworkPalletLineScanModel &, const ReworkPalletLineScanModel &) = default;
};

/// A grower line as a row of a list, and the summary of what was scanned for its packrun.
struct ReworkPalletLineModel {
    RECORD(ReworkPalletLineModel)
    FIELD(QString, PalletNumber)
    FIELD(QString, Packrun)
    FIELD(int, GrowerLineId)
    FIELD(int, Packs)
    FIELD(int, Fruit)
    FIELD(QString, ExpiryISO)
    FIELD(QString, CCStatus)
    FIELD(QString, RepackStatus)
    FIELD(QString, MarketHolds)
    FIELD(QString, InternalHolds)
    FIELD(QString, BlockHold)
    /// It has no packs of its own, only fruit.
    FIELD(bool, IsDonorLine)
    /// The packs that were scanned, whole or not, and the loose fruit among them. Packs follows PackCount.
    FIELD(int, PackCount)
    FIELD(int, FruitCount)

    /// One for each pallet and line that something was taken from.
    QList<ReworkPalletLineScanModel> ScannedPalletLines{};

    /// Counts a whole pack, or a part pack with the fruit of its own line and what others lend. The totals are what
    /// the pack's line holds now. False for a pack that is counted already.
    bool AddPack(const PalletPacksModel &pack, int fruitCountIfNotFullPack = 0,
        const QList<GrowerDonorModel> &donorLines = {}, int totalPacksToLoss = 0, int totalFruitToLoss = 0);
    /// Undoes exactly what AddPack did. False for a pack that isn't counted.
    bool RemovePack(const PalletPacksModel &pack);
    /// Counts packs and fruit for which there are no pack numbers.
    void AddFruitToLoss(const QString &palletNumber, const QString &packrun, int growerLineId, int packsToLoss,
        int fruitToLoss, int totalPacksToLoss, int totalFruitToLoss);
    void ClearPacks();
};
