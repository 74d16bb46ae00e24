#pragma once

#include "rework/packs/PackPayment.h"

/// The source pallets of a rolling repack as the server has them, and the packs that are staged to leave them, in the
/// order of their scans. All counts follow from these two. What can't be done throws a CustomException and changes
/// nothing.
class Staging
{
public:
    /// All staged packs have the same.
    enum Target { Move, Loss };

    const QList<ReworkPallet> &pallets() const { return m_pallets; }
    /// Null when it is no source.
    const ReworkPallet *pallet(const QString &number) const;
    /// The packs of all of them, marked where they are staged.
    QList<PalletPacksModel> packs() const;
    /// What stays on a source once all that is staged is booked.
    ReworkPallet left(const ReworkPallet &pallet) const;

    /// Adds a pallet, or replaces what was known of it. What is staged stays staged.
    void put(const ReworkPallet &pallet);
    /// With all that is staged, if something of it is.
    void remove(const QString &palletNumber);

    Target target() const { return m_target; }
    const QList<PalletPacksModel> &staged() const { return m_staged; }
    /// Also lent fruit alone counts, whose pack has been booked already.
    bool hasUnsaved() const { return !m_staged.isEmpty() || !m_payments.isEmpty(); }
    bool hasUnsaved(const QString &palletNumber) const;
    /// All that was left on a pallet is staged as lost, without a scan.
    bool losesAll() const { return m_losesAll; }

    /// Whether the pack's packrun has a pack left to move.
    void checkLineLimit(const PalletPacksModel &pack) const;
    void stage(const PalletPacksModel &pack, Target target);
    /// As if it had never been scanned.
    void takeOff(const QString &packNumber);
    void loseAll(const QString &palletNumber);
    void clear();

    /// What the requests book, in the order in which they are sent.
    const QList<PackPayment> &payments() const { return m_payments; }
    /// The server has booked it. Answers how many packs have left with it.
    int accept(const PackPayment &payment);
    void acceptUndelete(const PalletPacksModel &pack);
    void acceptDeletion(const QStringList &packNumbers);

private:
    ReworkPallet &source(const QString &number);
    void reckon();

    QList<ReworkPallet> m_pallets;
    QList<PalletPacksModel> m_staged;
    QList<PackPayment> m_payments;
    Target m_target = Move;
    bool m_losesAll = false;
};
