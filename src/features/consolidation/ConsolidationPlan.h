#pragma once

#include "pallets/rows/Line.h"
#include "rework/pallet/ReworkPallet.h"

/// The source pallets as they were read, and the operator's moves. Everything else is worked out from these two after
/// each change, so that taking back is exact. A value.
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
    void removeSource(const QString &palletNumber);

    // What refuses throws a CustomException and changes nothing.

    /// A pack of a packrun that has fruit. A part pack is topped up with the loose fruit of the pallet's other lines,
    /// or goes as it is; a deleted one is there again.
    void stagePack(PalletPacksModel pack);
    /// All that is left of a source line, with its packs that aren't staged yet.
    void stageLine(const Line &line);
    /// Single fruit, for which the line opens packs where it has to.
    void stageFruit(const Line &line, int fruit);
    void takeBack(const QString &packNumber);
    void clearMoves();

    /// What will be left on the sources.
    QList<Line> sourceLines() const;
    /// What will be moved, summed by grower line, in the order in which the lines were first taken from.
    const QList<Line> &movedLines() const { return m_moved; }
    Packs stagedPacks() const;
    /// All that is moved, with each staged pack counted as a full one of this size.
    int stagedFruit(int fruitPerPack) const { return int(stagedPacks().size()) * fruitPerPack + m_bareFruit; }
    /// One Line for each request of the save. Each staged pack is named by exactly one of them.
    QList<Line> requests() const;

private:
    /// What was scanned in a row is one move, for whatever line: its packs are paid for together. A whole line, or
    /// single fruit of it, is a move of its own, off what the moves before have left.
    struct Move {
        QString palletNumber{};
        int growerLineId = 0;
        Packs packs{};
        /// What goes along without a label.
        int barePacks = 0;
        int bareFruit = 0;
    };

    void stage(const Move &move);
    void reckon();
    void book(const Move &move);
    /// Packs whose packrun has given its last fruit before go with that.
    void take(const FruitTaken &taken, const QStringList &packNumbers = {});
    Packs livePacks(const QString &palletNumber, const QString &packrun) const;

    QList<ReworkPallet> m_sources;
    QList<Move> m_moves;

    // What follows from them.
    QList<ReworkPallet> m_left;
    QList<Line> m_moved;
    int m_bareFruit = 0;
};
