#include "features/rollingrepack/Staging.h"

#include "core/errors/CustomException.h"
#include "rework/packs/DonorFruit.h"

#include <algorithm>

namespace
{
QList<GrowerDonorModel> lendForMove(const GrowerPacksModel &taker, int missing, const ReworkPallet &left)
{
    GrowerPacksModel line = taker;
    QList<GrowerPacksModel> lenders = left.lines;
    for (GrowerPacksModel &lender : lenders)
        lender.PackCount = 0; // no good pack is opened for a move
    return GetDonorPacksForGrowerPack(line, missing, lenders, left.header.FruitPerPack, true);
}

/// A part pack for which nobody has enough is lost as it is, and so is one without fruit.
QList<GrowerDonorModel> lendForLoss(const GrowerPacksModel &taker, int missing, const ReworkPallet &left)
{
    const int fruitPerPack = left.header.FruitPerPack;
    if (missing == fruitPerPack)
        return {};
    GrowerPacksModel line = taker;
    QList<GrowerPacksModel> lenders = left.lines;
    return GetDonorPacks(line, missing, lenders, fruitPerPack, false);
}
}

const ReworkPallet *Staging::pallet(const QString &number) const
{
    const auto found = std::ranges::find(m_pallets, number, &ReworkPallet::number);
    return found == m_pallets.end() ? nullptr : &*found;
}

QList<PalletPacksModel> Staging::packs() const
{
    QList<PalletPacksModel> all;
    for (ReworkPallet pallet : m_pallets) {
        for (const PalletPacksModel &staged : m_staged)
            if (PalletPacksModel *pack = pallet.pack(staged.PackNumber))
                (m_target == Move ? pack->IsScanned : pack->IsLoss) = true;
        all += pallet.packs;
    }
    return all;
}

ReworkPallet Staging::left(const ReworkPallet &pallet) const
{
    ReworkPallet left = pallet;
    for (const PackPayment &payment : m_payments)
        left.take(payment.taken);
    const qsizetype leaving = std::ranges::count(m_staged, pallet.number(), &PalletPacksModel::PalletNumber);
    left.header.Packs = std::max(0, pallet.header.Packs - int(leaving));
    return left;
}

void Staging::put(const ReworkPallet &pallet)
{
    const auto known = std::ranges::find(m_pallets, pallet.number(), &ReworkPallet::number);
    if (known == m_pallets.end())
        m_pallets << pallet;
    else
        *known = pallet;
}

void Staging::remove(const QString &palletNumber)
{
    if (hasUnsaved(palletNumber))
        clear();
    m_pallets.removeIf([&](const ReworkPallet &known) { return known.number() == palletNumber; });
}

bool Staging::hasUnsaved(const QString &palletNumber) const
{
    return std::ranges::any_of(
        m_payments, [&](const PackPayment &payment) { return payment.taken.palletNumber == palletNumber; });
}

void Staging::checkLineLimit(const PalletPacksModel &pack) const
{
    const qsizetype taken = std::ranges::count_if(m_staged, [&](const PalletPacksModel &staged) {
        return staged.PalletNumber == pack.PalletNumber && staged.Packrun == pack.Packrun;
    });
    if (taken >= pallet(pack.PalletNumber)->packLimit(pack.Packrun))
        throw CustomException(
            "Pallet " + pack.PalletNumber + ": No more packs available for this line " + pack.Packrun + ".",
            "Pallet line is empty");
}

void Staging::stage(const PalletPacksModel &pack, Target target)
{
    Q_ASSERT(!hasUnsaved() || target == m_target);
    if (!source(pack.PalletNumber).line(pack.GrowerLineId))
        throw CustomException(
            "Cannot find Pack's Packrun " + pack.Packrun + " on the pallet " + pack.PalletNumber + ".",
            "Invalid pack on Pallet");
    Staging with = *this;
    with.m_staged << pack;
    with.m_target = target;
    with.reckon();
    *this = with;
}

void Staging::takeOff(const QString &packNumber)
{
    m_staged.removeIf([&](const PalletPacksModel &pack) { return pack.PackNumber == packNumber; });
    reckon();
}

/// By packrun, as the summary is.
void Staging::reckon()
{
    QStringList packruns;
    for (const PalletPacksModel &pack : std::as_const(m_staged))
        packruns << pack.Packrun;
    m_payments = payForPacks(m_pallets, m_staged, m_target == Move ? lendForMove : lendForLoss);
    std::ranges::stable_sort(
        m_payments, {}, [&](const PackPayment &payment) { return packruns.indexOf(payment.packrun); });
}

void Staging::loseAll(const QString &palletNumber)
{
    clear();
    m_target = Loss;
    m_losesAll = true;
    const ReworkPallet pallet = source(palletNumber);
    QList<PalletPacksModel> packs = pallet.packs;
    std::ranges::stable_sort(packs, {}, &PalletPacksModel::IsDeleted);
    QMap<QString, int> labels;
    for (const PalletPacksModel &pack : std::as_const(packs))
        if (const int limit = pallet.packLimit(pack.Packrun);
            labels[pack.Packrun]++ < limit || (limit > 0 && !pack.IsDeleted))
            m_staged << pack;
    reckon();

    // What has no label is lost too.
    for (const GrowerPacksModel &rest : left(pallet).lines) {
        if (rest.packLimit() == 0)
            continue;
        auto own = std::ranges::find_if(m_payments, [&](const PackPayment &payment) {
            return payment.taken.growerLineId == rest.GrowerLineId && !payment.lenderPackrun;
        });
        if (own == m_payments.end())
            own = m_payments.insert(own, {{palletNumber, rest.GrowerLineId}, rest.Packrun});
        own->taken.packs += rest.PackCount;
        own->taken.fruit += rest.FruitCount;
    }
    std::ranges::stable_sort(m_payments, std::greater(), [](const auto &each) { return each.taken.packs; });
}

void Staging::clear()
{
    m_staged.clear();
    m_payments.clear();
    m_losesAll = false;
}

int Staging::accept(const PackPayment &payment)
{
    const auto isBooked = [&](const PalletPacksModel &pack) { return payment.packNumbers.contains(pack.PackNumber); };
    ReworkPallet &pallet = source(payment.taken.palletNumber);
    pallet.take(payment.taken);
    pallet.packs.removeIf(isBooked);
    const int packs = int(m_staged.removeIf(isBooked));
    pallet.header.Packs -= packs;
    m_payments.removeOne(payment);
    if (m_payments.isEmpty())
        clear();
    return packs;
}

void Staging::acceptUndelete(const PalletPacksModel &pack)
{
    if (PalletPacksModel *listed = source(pack.PalletNumber).pack(pack.PackNumber))
        listed->IsDeleted = false;
    for (PalletPacksModel &staged : m_staged)
        if (staged.PackNumber == pack.PackNumber)
            staged.IsDeleted = false;
}

void Staging::acceptDeletion(const QStringList &packNumbers)
{
    for (ReworkPallet &pallet : m_pallets)
        pallet.markDeleted(packNumbers);
}

ReworkPallet &Staging::source(const QString &number)
{
    const auto found = std::ranges::find(m_pallets, number, &ReworkPallet::number);
    if (found == m_pallets.end())
        throw CustomException("Pallet " + number + " is no Source Pallet.", "Invalid pack on Pallet");
    return *found;
}
