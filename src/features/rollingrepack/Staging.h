#pragma once

#include "rework/pallet/ReworkPallet.h"

/// The source pallets of a rolling repack as the server has them, and the packs that are staged to leave them, in the
/// order of their scans. All counts follow from these two. What can't be done throws a CustomException and changes
/// nothing.
class Staging
{
public:
    /// All staged packs have the same.
    enum Target { Move, Loss };

    /// What one request books: the packs and fruit of a line itself, or the fruit that another line lends to it.
    struct Portion {
        FruitTaken taken;
        /// Of the line whose packs they are.
        QString packrun;
        QStringList packNumbers{};
        /// Absent unless the fruit is lent.
        std::optional<QString> lenderPackrun{};
    };

    const QList<ReworkPallet> &pallets() const { return m_pallets; }
    /// Null when it is no source.
    const ReworkPallet *pallet(const QString &number) const;
    /// The packs of all of them, marked where they are staged.
    QList<PalletPacksModel> packs() const;
    /// What stays on a source once all that is staged is booked.
    ReworkPallet left(const ReworkPallet &pallet) const;

    /// Appends a pallet, in place of what was known of it. What is staged stays staged.
    void put(const ReworkPallet &pallet);
    /// With all that is staged, if something of it is.
    void remove(const QString &palletNumber);

    Target target() const { return m_target; }
    const QList<PalletPacksModel> &staged() const { return m_staged; }
    /// Also lent fruit alone counts, whose pack has been booked already.
    bool hasUnsaved() const { return !m_staged.isEmpty() || !m_summary.isEmpty(); }
    bool hasUnsaved(const QString &palletNumber) const;
    /// All that was left on a pallet is staged as lost, without a scan.
    bool losesAll() const { return m_losesAll; }
    /// A row for each packrun.
    QList<ReworkPalletLineModel> summary() const;

    /// Whether the pack's line has a pack left to move.
    void checkLineLimit(const PalletPacksModel &pack) const;
    /// A line's whole packs go first; then comes its part pack, which the pallet's other lines complete.
    void stage(const PalletPacksModel &pack, Target target);
    /// As if it had never been scanned.
    void takeOff(const QString &packNumber);
    void loseAll(const QString &palletNumber);
    void clear();

    /// In the order in which they are sent.
    QList<Portion> portions() const;
    /// The server has booked the first portion of its line. Answers how many packs have left with it.
    int accept(const Portion &portion);
    void acceptUndelete(const PalletPacksModel &pack);

private:
    ReworkPallet &source(const QString &number);
    ReworkPalletLineModel &summaryOf(const QString &packrun);
    void stagePartPack(const PalletPacksModel &pack, ReworkPallet left, Target target);
    void loseRestOfLine(const QString &palletNumber, int growerLineId);

    QList<ReworkPallet> m_pallets;
    QList<PalletPacksModel> m_staged;
    QList<ReworkPalletLineModel> m_summary;
    Target m_target = Move;
    bool m_losesAll = false;
};
