#pragma once

#include "rework/models/PackTransferPalletLineModel.h"
#include "rework/pallet/ReworkPallet.h"

/// The fruit that a pack transfer draws on: the lines of the source pallet, after those that were carried over from the
/// one before. They are kept as the server has them; new packs are filled from a copy, so that taking back is exact.
class PackTransferSource
{
public:
    using Line = PackTransferPalletLineModel;

    /// Whether there is a pallet to take fruit from.
    bool isOpen() const { return m_isOpen; }
    /// Empty unless it is open.
    QString number() const { return m_isOpen ? m_pallet->number() : ""; }
    /// Also of a pallet that is used up.
    Optional<wire::PalletdataHeader> header() const;
    /// Of the pallet that was accepted last, whatever has become of it.
    const QString &lastMaterial() const { return m_lastMaterial; }
    /// All that the lines belong to, as the server has them.
    QList<ReworkPallet> pallets() const { return m_earlier + QList{*m_pallet}; }
    /// Those whose fruit would go along with this one.
    QList<ReworkPallet> carriedOverTo(const ReworkPallet &next) const;
    /// In words, such as "12 fruit of pallet 23000002"; empty when there is none.
    QString carriedOver() const;
    /// Those of the pallet's lines, deleted ones too.
    QList<PalletPacksModel> packs() const { return m_pallet ? m_pallet->packs : QList<PalletPacksModel>(); }
    /// Null when the pallet has none of this number.
    PalletPacksModel *pack(const QString &packNumber) { return m_pallet ? m_pallet->pack(packNumber) : nullptr; }

    /// Less the fruit that is in new packs.
    const QList<Line> &lines() const { return m_left; }
    /// The line that packs are made for.
    Optional<Line> chosen() const;
    /// What is left on the pallet itself.
    int remainingFruit() const;
    /// What the chosen line can put into new packs, those made so far included: its own fruit and what is carried over
    /// or, as the last line with packs, the loose fruit of all.
    int fruitOfChosenLine() const;

    /// Its lines follow those that are carried over, unless these are of another material. A single one is chosen.
    void open(const ReworkPallet &pallet);
    /// Takes the pallet as it is now. The choice stays; nothing is carried over any more.
    void refresh(const ReworkPallet &pallet);
    /// Leaves only the lines whose fruit is carried over.
    void clear();
    /// Leaves only the lines of other pallets.
    void remove();
    /// False, with nothing changed, for the chosen line and for one that is carried over.
    bool choose(int growerLineId);

    /// False, with nothing changed, when the fruit doesn't suffice.
    bool makePack(const QString &packNumber, int destFruitPerPack);
    /// Gives the fruit of all new packs back to the lines that it came from.
    void takeBack() { m_left = m_booked; }
    /// Takes back the new packs, and none of the pallet's packs counts as found any more.
    void forgetScannedPacks();

    /// After a save: carries the chosen line over unless it fills another pack. False when no line does.
    bool moveOn(int destFruitPerPack);
    /// Carries over all that is left, and waits for the next pallet.
    void useUp();

private:
    void take(const ReworkPallet &pallet);
    qsizetype chosenPlace() const;
    bool IsLastLineWithPacks(const Line &line) const;
    int GetCarryOverFruit() const;

    Optional<ReworkPallet> m_pallet;
    bool m_isOpen = false;
    QString m_lastMaterial;
    QList<ReworkPallet> m_earlier;
    QList<Line> m_booked;
    /// `m_booked`, line by line, less the fruit that is in new packs.
    QList<Line> m_left;
    int m_chosenId = 0;
};
