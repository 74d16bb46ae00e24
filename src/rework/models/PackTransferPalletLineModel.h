#pragma once

#include "rework/models/ReworkPalletLineModel.h"

#include <optional>

/// A source line of a pack transfer, whose fruit is packed anew. PackCount and FruitCount are its FruitTotal in whole
/// packs of the source and loose fruit.
struct PackTransferPalletLineModel : ReworkPalletLineModel {
    RECORD(PackTransferPalletLineModel)
    FIELD(QString, PackrunNoBatch)
    FIELD(QString, Batch)
    FIELD(int, FruitTotal)
    /// Its fruit fills no pack any more and goes into those of other lines, also of the next pallet.
    FIELD(bool, IsCarryOverLine)
    FIELD(int, REKPacksInitial)
    FIELD(int, REKFruitInitial)
    /// The fruit that went into new packs, in all and by the line that gave it.
    FIELD(int, REKTotalFruit)
    QList<ReworkPalletLineDonorModel> REKPalletLines{};
    /// The new packs of this line: its own fruit in them and, as DonorLines, that of others. Absent before the first.
    std::optional<ReworkPalletLineScanModel> UnpalletisedDestinationPalletLine{};

    static constexpr int NotEnoughFruit = -1;

    /// Fills one new pack for the line at this place: with fruit carried over from other pallets, then from this one,
    /// then its own, then that of the lines with loose fruit. Answers how much of it is the line's own, or
    /// NotEnoughFruit, which leaves every line as it was. Throws a CustomException for packs without fruit.
    static int TransferPack(
        QList<PackTransferPalletLineModel> &srcLines, qsizetype place, int srcLineFruitPerPack, int destFruitPerPack);

    /// The places of the lines of other pallets whose fruit is carried over.
    static QList<qsizetype> GetCarryOverFruitFromPreviousPallet(
        const QList<PackTransferPalletLineModel> &lines, const QString &palletNumber);
    /// The place of the first line of this pallet whose loose fruit is carried over.
    static std::optional<qsizetype> GetCarryOverFruitFromSamePallet(
        const QList<PackTransferPalletLineModel> &lines, const QString &palletNumber);

    /// With 0 fruit per pack all of it is loose.
    void SetFruitTotal(int qty, int fruitPerPack);
    void AddPackToUnpalletisedLine(int fruitToMove, int fruitQtyPerPack);
    void AddDonorLine(int fruitQty, const PackTransferPalletLineModel &growerLine);
    void AddREKFruit(int fruitToBeREKed, const PackTransferPalletLineModel &line);
};
