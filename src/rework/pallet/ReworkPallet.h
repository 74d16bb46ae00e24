#pragma once

#include "rework/models/ReworkPalletLineModel.h"
#include "rework/models/ReworkPalletModel.h"
#include "server/records/EnquiryRecords.h"

/// What one request takes off one grower line, be it moved or lost.
struct FruitTaken {
    QString palletNumber;
    int growerLineId = 0;
    int packs = 0;
    int fruit = 0;

    friend bool operator==(const FruitTaken &, const FruitTaken &) = default;
};

/// A pallet as the server had it when it was read. A value: a screen keeps it as it is, and plans on copies.
struct ReworkPallet {
    wire::PalletdataHeader header;
    /// As the server sent them.
    QList<wire::PalletdataGrowerlines> growerLines;
    /// Their counts, in the same order; all that they hold is available to lend. An id that is no number is 0.
    QList<GrowerPacksModel> lines;
    /// Empty until they are read.
    QList<PalletPacksModel> packs;

    /// Throws a CustomException of this title for an answer without a header.
    static ReworkPallet of(const std::optional<wire::PalletdataModel> &data, const QString &title = "Invalid scan");
    /// Ties each pack to the first line of its packrun that has room for it.
    void setPacks(const QList<wire::Pack> &listed);

    const QString &number() const { return header.PalletNumber; }
    bool isFull() const { return header.Packs == header.MaxPacksPerPallet; }
    /// Null when there is none.
    const GrowerPacksModel *line(int growerLineId) const;
    GrowerPacksModel *line(int growerLineId);
    PalletPacksModel *pack(const QString &packNumber);
    /// Those of these packs that it has.
    void markDeleted(const QStringList &packNumbers);
    /// All fruit of a line, in packs or loose; 0 for one that isn't there.
    int fruitOn(int growerLineId) const;
    /// How many packs of this packrun its lines can give, the last one in part.
    int packLimit(const QString &packrun) const;
    /// How many there are on all its lines. The header counts no part packs; without any fruit this is 0.
    int packsWithFruit() const;
    /// The live ones that are listed of packruns without any.
    QList<PalletPacksModel> packsWithoutFruit() const;

    /// Lowers a line, which opens packs where it has too little loose fruit and never falls below nothing. What is
    /// taken from another pallet changes nothing; neither the header nor the packs change.
    void take(const FruitTaken &taken);
    /// What will be left after these requests.
    ReworkPallet less(const QList<FruitTaken> &planned) const;

    /// For lists: the pallet, and its lines with their statuses and holds.
    ReworkPalletModel row() const;
    QList<ReworkPalletLineModel> lineRows() const;
};

/// For a property that shows the pallet, if there is one.
Optional<wire::PalletdataHeader> headerOf(const std::optional<ReworkPallet> &pallet);

/// These packs counted by packrun, in the order in which the packruns first come.
QList<GrowerPacksModel> summaryByPackrun(const QList<PalletPacksModel> &packs);
