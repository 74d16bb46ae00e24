#pragma once

#include "pallets/rows/Line.h"
#include "rework/pallet/ReworkPallet.h"

/// The source pallets as they were read, and the operator's moves in their order. Everything else is worked out from
/// these two after each change, so that taking back is exact. A value.
///
/// A Line names its grower line by pallet and id: `PalletNumber` among the source lines, `SourcePalletNumber` among
/// what is moved. Sources have to have their fruit per pack.
class ConsolidationPlan
{
public:
    using Packs = QList<PalletPacksModel>;

    const QList<ReworkPallet> &sources() const { return m_sources; }
    /// Null when it is none of them.
    const ReworkPallet *source(const QString &palletNumber) const;
    /// Of all sources, deleted or not.
    Packs sourcePacks() const;
    void addSource(const ReworkPallet &pallet);
    void markAsUndeleted(const PalletPacksModel &pack);

    // What refuses throws a CustomException and changes nothing.

    /// A whole pack of its line, else the line's loose fruit, which the other lines of its pallet top up.
    void stagePack(const PalletPacksModel &pack);
    /// All that is left of a source line, with those packs of its packrun that aren't staged yet.
    void stageLine(const Line &line);
    /// Single fruit, for which the line opens packs where it has to.
    void stageFruit(const Line &line, int fruit);

    // Both answer the other packs that go too: without what is taken away, no fruit is found for them.

    Packs takeBack(const QString &packNumber);
    Packs removeSource(const QString &palletNumber);
    void clearMoves();

    /// What will be left on the sources.
    QList<Line> sourceLines() const;
    /// What will be moved, summed by grower line, in the order in which the lines were first taken from.
    const QList<Line> &movedLines() const { return m_outcome.moved; }
    Packs stagedPacks() const;
    /// All that is moved, with each staged pack counted as a full one of this size.
    int stagedFruit(int fruitPerPack) const;
    /// One Line for each request of the save. Each staged pack is named by exactly one of them.
    QList<Line> requests() const;

private:
    struct Move {
        enum Kind { Scan, WholeLine, Fruit };

        Kind kind;
        QString palletNumber;
        int growerLineId;
        Packs packs{};
        /// What goes along without a label.
        int barePacks = 0;
        int bareFruit = 0;
        /// Of a scan: how many live packs its packrun had on the pallet then.
        int packsOfPackrun = 0;
    };
    struct StagedPack {
        PalletPacksModel pack;
        /// The grower lines that gave fruit for it.
        QList<int> paidBy;
    };
    struct Outcome {
        QList<ReworkPallet> left;
        QList<Line> moved{};
        QList<StagedPack> packs{};
        int fruitMoves = 0;
        int bareFruit = 0;

        /// False, with nothing changed, when no fruit at all is found for it.
        bool apply(const Move &move);
        void take(const ReworkPallet &pallet, GrowerPacksModel &line, int packs, int fruit);
    };

    void stage(const Move &move, const QString &packrun);
    Packs replay();
    Packs livePacks(const QString &palletNumber, const QString &packrun) const;
    QList<Line> splitByTopUps() const;

    QList<ReworkPallet> m_sources;
    QList<Move> m_moves;
    Outcome m_outcome;
};
