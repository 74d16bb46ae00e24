#include "rework/packs/PackPayment.h"
#include "support/RandomPallet.h"

namespace
{
QList<GrowerDonorModel> lendAny(const GrowerPacksModel &taker, int missing, const ReworkPallet &left)
{
    QList<GrowerDonorModel> donors;
    for (const GrowerPacksModel &line : left.lines) {
        const int fruit
            = line.Packrun == taker.Packrun ? 0 : std::min(missing, line.totalFruit(left.header.FruitPerPack));
        missing -= fruit;
        if (fruit > 0)
            donors.append({line.GrowerLineId, line.Packrun, fruit});
    }
    return donors;
}

QList<BookedFruit> bookedBy(const QList<PackPayment> &payments)
{
    QList<BookedFruit> booked;
    for (const PackPayment &payment : payments)
        booked.append({payment.taken, payment.packNumbers});
    return booked;
}
}

TEST(PackPayment, APackrunPaysForItsPacksWithAllItsLinesBeforeOthersLend)
{
    const struct {
        const char *about;
        /// Packrun, packs and loose fruit; a pack holds 20 fruit.
        QList<std::tuple<QString, int, int>> lines;
        /// The packs of packrun a are a1, a2, …
        const char *scans, *payments;
    } cases[] = {
        {"whole packs, line by line", {{"a", 1, 0}, {"b", 5, 0}, {"a", 3, 0}}, "a3 a1 a2",
            "1: 1+0 [a1], 3: 2+0 [a2 a3]"},
        {"a part pack takes loose fruit", {{"a", 1, 8}, {"b", 5, 19}}, "a1 a2", "1: 1+8 [a1 a2], 2: 0+12 []"},
        {"that of all its lines", {{"a", 1, 8}, {"b", 5, 19}, {"a", 0, 15}}, "a1 a2", "1: 1+8 [a1 a2], 3: 0+12 []"},
        {"two part packs", {{"a", 0, 8}, {"b", 1, 0}, {"a", 0, 15}}, "a1 a2", "1: 0+8 [a1], 2: 0+17 [], 3: 0+15 [a2]"},
        {"own fruit isn't lent before", {{"a", 0, 8}, {"b", 0, 12}, {"c", 2, 0}}, "a1 b1",
            "1: 0+8 [a1], 2: 0+12 [b1], 3: 0+12 [], 3: 0+8 []"},
        {"nobody lends enough", {{"a", 0, 8}, {"b", 0, 9}}, "a1", "1: 0+8 [a1], 2: 0+9 []"},
        {"without own fruit", {{"a", 0, 0}, {"b", 2, 0}}, "a1", "2: 0+20 [a1]"},
        {"more labels than fruit", {{"a", 1, 0}, {"b", 3, 19}}, "a1 a2 a3", "1: 1+0 [a1 a2 a3]"},
        {"others fill up the part pack only", {{"a", 2, 8}, {"b", 3, 19}}, "a1 a2 a3 a4",
            "1: 2+8 [a1 a2 a3 a4], 2: 0+12 []"},
        {"no line", {{"a", 1, 0}}, "x1", ""},
    };
    for (const auto &[about, lines, scans, payments] : cases) {
        ReworkPallet pallet{{.PalletNumber = "P", .FruitPerPack = 20}, {}, {}, {}};
        for (const auto &[packrun, packs, fruit] : lines)
            pallet.lines.append({.GrowerLineId = int(pallet.lines.size()) + 1,
                .Packrun = packrun,
                .PackCount = packs,
                .FruitCount = fruit,
                .AfterProcess_AvailablePacks = packs,
                .AfterProcess_AvailableFruit = fruit});
        QList<PalletPacksModel> packs;
        for (const QString &number : QString(scans).split(' '))
            packs.append({.PalletNumber = "P", .PackNumber = number, .Packrun = number.left(1)});
        EXPECT_EQ(inWords(bookedBy(payForPacks({pallet}, packs, lendAny))).join(", "), payments) << about;
    }
}

TEST(PackPayment, TheOrderOfTheScansDecidesNothing)
{
    expectSameBookingsInAnyOrder([](const ReworkPallet &pallet, const QList<PalletPacksModel> &scans) {
        return bookedBy(payForPacks({pallet}, scans, lendAny));
    });
}
