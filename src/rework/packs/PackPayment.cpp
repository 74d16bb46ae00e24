#include "rework/packs/PackPayment.h"

#include <algorithm>

namespace
{
/// For the packs of one packrun on one pallet.
struct Bill {
    QString palletNumber;
    QString packrun;
    QStringList packNumbers{};
    QList<PackPayment> payments{};
    int missing = 0;
};

auto billOf(QList<Bill> &bills, const QString &palletNumber, const QString &packrun)
{
    return std::ranges::find_if(
        bills, [&](const Bill &bill) { return bill.palletNumber == palletNumber && bill.packrun == packrun; });
}

bool hasFruit(const PackPayment &payment)
{
    return payment.taken.packs > 0 || payment.taken.fruit > 0;
}

void payOwnFruit(Bill &bill, ReworkPallet &pallet)
{
    const bool hasAny = pallet.packLimit(bill.packrun) > 0;
    QStringList unpaid = bill.packNumbers;
    unpaid.sort(); // a pack goes with the same line, whenever it was scanned
    for (const GrowerPacksModel &line : std::as_const(pallet.lines)) {
        if (line.Packrun != bill.packrun)
            continue;
        const int packs = std::min(line.PackCount, int(unpaid.size()));
        bill.payments.append({{pallet.number(), line.GrowerLineId, packs}, bill.packrun, unpaid.first(packs)});
        unpaid.remove(0, packs);
    }

    int need = int(unpaid.size()) * pallet.header.FruitPerPack;
    for (PackPayment &payment : bill.payments) {
        payment.taken.fruit = std::min(need, std::as_const(pallet).line(payment.taken.growerLineId)->FruitCount);
        need -= payment.taken.fruit;
        if (payment.taken.fruit > 0 && !unpaid.isEmpty())
            payment.packNumbers << unpaid.takeFirst();
        pallet.take(payment.taken);
    }
    std::ranges::stable_partition(bill.payments, hasFruit);
    if (!bill.payments.isEmpty())
        bill.payments.first().packNumbers += unpaid;
    bill.payments.removeIf(
        [](const PackPayment &payment) { return !hasFruit(payment) && payment.packNumbers.isEmpty(); });
    bill.missing = hasAny ? need % pallet.header.FruitPerPack : pallet.header.FruitPerPack;
}

void borrow(Bill &bill, const QList<GrowerDonorModel> &donors, ReworkPallet &pallet)
{
    bill.missing = 0;
    for (const GrowerDonorModel &donor : donors) {
        bill.payments.append(
            {{bill.palletNumber, donor.GrowerLineId, 0, donor.DonorFruit}, bill.packrun, {}, donor.Packrun});
        pallet.take(bill.payments.last().taken);
    }
    if (!donors.isEmpty() && !hasFruit(bill.payments.first()))
        bill.payments.last().packNumbers = bill.payments.takeFirst().packNumbers;
}
}

QList<PackPayment> payForPacks(
    const QList<ReworkPallet> &pallets, const QList<PalletPacksModel> &packs, const LendFruit &lend)
{
    QList<Bill> bills;
    for (const PalletPacksModel &pack : packs) {
        auto bill = billOf(bills, pack.PalletNumber, pack.Packrun);
        if (bill == bills.end())
            bill = bills.insert(bill, {pack.PalletNumber, pack.Packrun});
        bill->packNumbers << pack.PackNumber;
    }

    for (const ReworkPallet &pallet : pallets) {
        ReworkPallet left = pallet;
        for (Bill &bill : bills)
            if (bill.palletNumber == pallet.number())
                payOwnFruit(bill, left);
        // In the order of the lines, whatever was scanned first: who borrows first has the choice.
        for (const GrowerPacksModel &line : pallet.lines)
            if (const auto bill = billOf(bills, pallet.number(), line.Packrun);
                lend && bill != bills.end() && bill->missing > 0)
                borrow(*bill, lend(line, bill->missing, left), left);
    }

    QList<PackPayment> payments;
    for (const Bill &bill : std::as_const(bills))
        payments += bill.payments;
    return payments;
}
