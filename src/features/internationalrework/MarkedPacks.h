#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "rework/models/PalletPacksModel.h"
#include "server/records/EnquiryRecords.h"

/// How many packs of one packrun are marked.
struct LossPacksGridEntry {
    RECORD(LossPacksGridEntry)
    /// The packrun, whatever its name says.
    FIELD(QString, GrowerCode)
    FIELD(int, Packs)
};

/// The packs of one pallet, of which the operator marks some: as lost, or for a top-up. All counts follow from the
/// marks.
class MarkedPacks : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// In the order in which the packruns got their first mark.
    LIST(LossPacksGridEntry, GridData)
    /// "3 of 40"; empty once the pallet was taken away.
    PROPERTY(QString, XofY)

public:
    explicit MarkedPacks(QObject *parent);

    /// In place of all packs and marks. `packCount` is what the pallet's header says.
    void load(const QList<wire::Pack> &packs, int packCount);
    void unload();

    std::optional<PalletPacksModel> byNumber(const QString &number) const;
    /// The first of them.
    std::optional<PalletPacksModel> bySequence(int sequence) const;
    void setMarked(const QString &number, bool isMarked);
    void unmarkAll();
    /// They have left the pallet.
    void removeMarked();

    /// By their sequence.
    QList<PalletPacksModel> marked() const;
    QStringList markedNumbers() const;

private:
    void count();

    /// A mark is IsScanned.
    QList<PalletPacksModel> m_packs;
    std::optional<int> m_packCount = 0;
};
