#include "rework/pallet/PalletCheck.h"

#include "core/errors/Exception.h"
#include "core/records/IsoDate.h"
#include "rework/materials/PackTypeCode.h"

#include <algorithm>

namespace
{
constexpr auto ownedByTarsel = "Pallet is owned by Tarsel";
constexpr auto awaitsClearance = "Pallet, likely NIR, has a grower line awaiting clearance";
constexpr auto notInStore = "Pallet is not instore";

QString worded(const char *reason, PalletCheck::Wording wording)
{
    return QString(reason)
        + (wording == PalletCheck::Long ? " - You cannot perform this function with this pallet" : ".");
}

bool holdsText(const QString &text)
{
    return !text.trimmed().isEmpty();
}
}

PalletCheck::PalletCheck(Header header, QString title)
    : m_header(std::move(header))
    , m_title(std::move(title))
{
}

const PalletCheck &PalletCheck::mayBeReworked(Wording wording) const
{
    return notOwnedByTarsel(wording).cleared(wording).notPreloaded(wording).inStore();
}

const PalletCheck &PalletCheck::notOwnedByTarsel(Wording wording) const
{
    return refuseIf(m_header.IsOwnedByTarsel, worded(ownedByTarsel, wording));
}

const PalletCheck &PalletCheck::cleared(Wording wording) const
{
    return refuseIf(!m_header.IsClearedAndNotAwaitingNIRClearance, worded(awaitsClearance, wording));
}

const PalletCheck &PalletCheck::notPreloaded(Wording wording) const
{
    return refuseIf(!m_header.PreloadStatus.isEmpty(), worded("Pallet is preloaded or loaded out", wording));
}

const PalletCheck &PalletCheck::inStore() const
{
    return refuseIf(m_header.PalletStatus.toLower() != "instore", worded(notInStore, Long));
}

const PalletCheck &PalletCheck::notOnLoadout(const Refusal &words) const
{
    return refuseIf(!m_header.LoadoutType.isEmpty(), words, m_header.LoadoutType);
}

const PalletCheck &PalletCheck::materialGroup(const QString &code, const Refusal &words) const
{
    const QString found = m_header.MaterialGroupCode.toUpper();
    return refuseIf(found != code.toUpper(), words, found, code.toUpper());
}

const PalletCheck &PalletCheck::site(const QString &code, const Refusal &words, Qt::CaseSensitivity sensitivity) const
{
    return refuseIf(m_header.SiteCode.compare(code, sensitivity) != 0, words, m_header.SiteCode, code);
}

const PalletCheck &PalletCheck::notEmpty(const Refusal &words) const
{
    return refuseIf(m_header.Packs <= 0 && m_header.QuantityFruitOnPallet <= 0, words); // it counts no part packs
}

const PalletCheck &PalletCheck::hasFruit(const Refusal &words) const
{
    return refuseIf(m_header.QuantityFruitOnPallet == 0, words);
}

const PalletCheck &PalletCheck::notFull(const Refusal &words) const
{
    return refuseIf(m_header.Packs == m_header.MaxPacksPerPallet, words);
}

const PalletCheck &PalletCheck::hasFruitPerPack() const
{
    return refuseIf(
        m_header.FruitPerPack <= 0, "Pallet {pallet} has no Fruit Per Pack, so its fruit cannot be counted.");
}

const PalletCheck &PalletCheck::hasLineIds(const QList<GrowerPacksModel> &lines) const
{
    for (const GrowerPacksModel &line : lines)
        refuseIf(line.GrowerLineId == 0, "Grower line {found} of pallet {pallet} has no valid id.", line.Packrun);
    return *this;
}

const PalletCheck &PalletCheck::failedConditionCheck(const Refusal &words) const
{
    return refuseIf(!m_header.ConditionCheckStatus.startsWith('F'), words, m_header.ConditionCheckStatus);
}

const PalletCheck &PalletCheck::notInDate(const Refusal &words) const
{
    return refuseIf(holdsText(m_header.OkUntilDate) && okUntil() > DateTime::now(), words, m_header.OkUntilDate);
}

const PalletCheck &PalletCheck::notOutOfDate(const Refusal &words) const
{
    return refuseIf(DateTime::now() > okUntil(), words, m_header.OkUntilDate);
}

const PalletCheck &PalletCheck::noMarketHold(const QStringList &markets, const Refusal &words) const
{
    for (const QString &market : markets)
        refuseIf(holdsText(market) && m_header.MarketHolds.contains(market), words, m_header.MarketHolds, market);
    return *this;
}

bool PalletCheck::isPreAllocatedElsewhere(const QString &order) const
{
    return holdsText(m_header.PreAllocatedStatus) && holdsText(m_header.PreAllocatedOrderNumber)
        && m_header.OrderNumber != order;
}

const PalletCheck &PalletCheck::notPreAllocatedElsewhere(const QString &order, const Refusal &words) const
{
    return refuseIf(isPreAllocatedElsewhere(order), words, m_header.OrderNumber, order);
}

const PalletCheck &PalletCheck::notAllocatedElsewhere(const QString &order, const Refusal &words) const
{
    const QString &preAllocated = m_header.PreAllocatedOrderNumber;
    if (!preAllocated.isEmpty())
        return refuseIf(preAllocated != order, words, preAllocated, order);
    const QString &status = m_header.PreAllocatedStatus;
    const bool isBound = !m_header.OrderNumber.isEmpty() && (status.isEmpty() || status == "A" || status == "PA");
    return refuseIf(isBound && m_header.OrderNumber != order, words, m_header.OrderNumber, order);
}

const PalletCheck &PalletCheck::notAmong(const QStringList &palletNumbers, const Refusal &words) const
{
    return refuseIf(palletNumbers.contains(m_header.PalletNumber), words);
}

const PalletCheck &PalletCheck::same(const Header &other, QString Header::*attribute, const Refusal &words) const
{
    return refuseIf(m_header.*attribute != other.*attribute, words, m_header.*attribute, other.*attribute);
}

const PalletCheck &PalletCheck::samePackStyle(const Header &other, const Refusal &words) const
{
    const QString found = packStyleOf(m_header);
    const QString wanted = packStyleOf(other);
    return refuseIf(found != wanted, words, found, wanted);
}

const PalletCheck &PalletCheck::sameMaterial(const Header &other, const QString &title) const
{
    return same(other, &Header::Brand, {"Brand does not match.", title})
        .same(other, &Header::Variety, {"Variety does not match.", title})
        .same(other, &Header::FruitClass, {"FruitClass does not match.", title})
        .same(other, &Header::GrowingMethod, {"Growing Method does not match.", title})
        .same(other, &Header::FruitSize, {"Fruit Size does not match.", title})
        .samePackStyle(other, {"Pack Style does not match.", title})
        .same(other, &Header::LabellingIndicator, {"Labelling Indicator does not match.", title});
}

const PalletCheck &PalletCheck::refuseIf(
    bool isBroken, Refusal words, const QString &found, const QString &wanted) const
{
    if (!isBroken)
        return *this;
    if (words.title.isEmpty())
        words.title = m_title;
    words.raise({{"pallet", m_header.PalletNumber}, {"found", found}, {"wanted", wanted}});
}

DateTime PalletCheck::okUntil() const
{
    try {
        return Utils::ISOToDate(m_header.OkUntilDate);
    } catch (const Exception &) {
        Refusal("The Ok Until date \"{found}\" of pallet {pallet} cannot be read.", m_title)
            .raise({{"pallet", m_header.PalletNumber}, {"found", m_header.OkUntilDate}});
    }
}

QString PalletCheck::packStyleOf(const Header &header) const
{
    const QString style = PackTypeCode(header.PackType).packStyle();
    refuseIf(style.size() < 2, "The Pack Type \"{found}\" of pallet {wanted} names no Pack Style.", header.PackType,
        header.PalletNumber);
    return style;
}

void checkEnquiredPallet(const wire::EnquiryModel &pallet, const Refusal &dispatched)
{
    // On lines the server uses this flag the other way round than on a pallet's header.
    const bool hasWaitingLine
        = std::ranges::any_of(pallet.Lines, &wire::GrowerLine::IsClearedAndNotAwaitingNIRClearance);
    PalletCheck({.PalletNumber = pallet.PalletNumber}, dispatched.title)
        .refuseIf(pallet.OwnedByTZ.toLower() == "true", worded(ownedByTarsel, PalletCheck::Short))
        .refuseIf(hasWaitingLine, worded(awaitsClearance, PalletCheck::Short))
        .refuseIf(pallet.LoadedStatus == "LO", dispatched)
        .refuseIf(pallet.InstoreFruit == 0, worded(notInStore, PalletCheck::Long));
}
