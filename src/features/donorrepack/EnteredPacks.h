#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "rework/pallet/ReworkPallet.h"

#include <QtQml/qqmlregistration.h>

/// The packs that were entered in one step of a donor repack, and how far that step has come.
class EnteredPacks : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// A row for each packrun.
    LIST(GrowerPacksModel, Summary)
    /// Those that were entered, and those that were there before.
    PROPERTY(int, Count, 0)
    PROPERTY(int, Total, 0)

public:
    /// They end with the step in which they are entered.
    explicit EnteredPacks(Scope &step);

    /// In the order in which they came.
    const QList<PalletPacksModel> &packs() const { return m_packs; }
    bool contains(const QString &packNumber) const;
    int countOf(const QString &packrun) const;
    /// These packs as that pallet has them now, in its order.
    QList<PalletPacksModel> on(const ReworkPallet &pallet) const;
    /// Those that the pallet has as deleted: the operator has found them all the same.
    QList<PalletPacksModel> foundOn(const ReworkPallet &pallet) const;
    bool hasUnsaved() const { return !m_packs.isEmpty() && !m_isSaved; }

    /// Counts from `before` up to `total`.
    void setRange(int before, int total);
    void add(const PalletPacksModel &pack);
    void remove(const QString &packNumber);
    /// They stay in sight.
    void markSaved() { m_isSaved = true; }
    void clear();

private:
    void show();

    QList<PalletPacksModel> m_packs;
    int m_before = 0;
    bool m_isSaved = false;
};
