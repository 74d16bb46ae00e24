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

    friend bool operator==(const ReworkPalletLineScanModel &, const ReworkPalletLineScanModel &) = default;
};

/// A grower line as a row of a list.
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
    FIELD(int, PackCount)
    FIELD(int, FruitCount)
};
