#pragma once

#include "rework/pallet/ReworkPallet.h"
#include "rework/Refusal.h"

/// The rules for a scanned pallet. A screen names those that it has, in its order and its words; the first that the
/// pallet breaks is thrown as a CustomException.
///
///     PalletCheck(pallet.header, "Validation error")
///         .inStore()
///         .site(siteCode, "The pallet is at {found} and does not match the selected Coolstore {wanted}.")
///         .notFull({"The Pallet {pallet} is full!", "A title of its own"});
///
/// Words may name the {pallet}, what was {found} on it and what was {wanted}.
class PalletCheck
{
public:
    using Header = wire::PalletdataHeader;
    enum Wording { Short, Long };

    /// The title is that of all refusals that bring none.
    PalletCheck(Header header, QString title);

    /// The next four in their order, with which most screens begin.
    const PalletCheck &mayBeReworked(Wording wording) const;
    const PalletCheck &notOwnedByTarsel(Wording wording = Short) const;
    const PalletCheck &cleared(Wording wording = Short) const;
    const PalletCheck &notPreloaded(Wording wording = Short) const;
    const PalletCheck &inStore() const;
    /// It has no loadout type.
    const PalletCheck &notOnLoadout(const Refusal &words) const;

    /// Compared and named in capitals.
    const PalletCheck &materialGroup(const QString &code, const Refusal &words) const;
    const PalletCheck &site(const QString &code, const Refusal &words, Qt::CaseSensitivity = Qt::CaseSensitive) const;

    /// It has packs.
    const PalletCheck &notEmpty(const Refusal &words) const;
    const PalletCheck &hasFruit(const Refusal &words) const;
    /// Full is exactly its maximum of packs: one with more passes.
    const PalletCheck &notFull(const Refusal &words) const;
    const PalletCheck &hasFruitPerPack() const;
    /// Each of its lines has an id that requests can name.
    const PalletCheck &hasLineIds(const QList<GrowerPacksModel> &lines) const;

    const PalletCheck &failedConditionCheck(const Refusal &words) const;
    /// Its ok-until day is today, past, or blank.
    const PalletCheck &notInDate(const Refusal &words) const;
    /// Its ok-until day has not begun.
    const PalletCheck &notOutOfDate(const Refusal &words) const;

    /// Without a market every pallet passes.
    const PalletCheck &noMarketHold(const QStringList &markets, const Refusal &words) const;
    /// It is pre-allocated, and its order is another one: for screens that ask rather than refuse.
    bool isPreAllocatedElsewhere(const QString &order) const;
    const PalletCheck &notPreAllocatedElsewhere(const QString &order, const Refusal &words) const;
    /// An order binds it without a pre-allocation, too, and a pre-allocation wins over the order.
    const PalletCheck &notAllocatedElsewhere(const QString &order, const Refusal &words) const;

    const PalletCheck &notAmong(const QStringList &palletNumbers, const Refusal &words) const;
    /// One attribute, such as &PalletCheck::Header::Variety, is that of the other pallet.
    const PalletCheck &same(const Header &other, QString Header::*attribute, const Refusal &words) const;
    /// The pack style within the pack types is the same.
    const PalletCheck &samePackStyle(const Header &other, const Refusal &words) const;
    /// Brand, variety, class, growing method, size, pack style and labelling indicator: "Brand does not match."
    const PalletCheck &sameMaterial(const Header &other, const QString &title) const;

    /// For a rule that only one screen has.
    const PalletCheck &refuseIf(
        bool isBroken, Refusal words, const QString &found = {}, const QString &wanted = {}) const;

private:
    DateTime okUntil() const;
    QString packStyleOf(const Header &header) const;

    Header m_header;
    QString m_title;
};

/// The first rules of screens that read a pallet's enquiry record: not owned by the packhouse, no line awaiting
/// clearance, not dispatched, in store. The title of `dispatched` is that of all four.
void checkEnquiredPallet(const wire::EnquiryModel &pallet, const Refusal &dispatched);
