/*
 * Checks the accounting of fruit when packs are completed with fruit from other lines. One half
 * covers the two donor searches, which take fruit from grower lines and list who lent how much;
 * the other covers TransferPack, which builds new packs from pallet lines and records their
 * origin. Tables of worked cases fix the order of the lenders, and random rounds check that no
 * fruit is lost or created and that a refused request changes nothing.
 */
#include "core/errors/CustomException.h"
#include "rework/models/PackTransferPalletLineModel.h"
#include "rework/packs/DonorFruit.h"
#include "support/Messages.h"
#include "support/Rounds.h"
#include "support/Seed.h"

#include <QRandomGenerator>

#include <gtest/gtest.h>

namespace
{
// Fruit in a full pack for the donor searches; the transfer tests use 20 instead.
constexpr int perPack = 24;

// Starts with the available amounts equal to the counts. The searches draw on the available
// amounts, so these show what was lent.
GrowerPacksModel lender(int id, int packs, int fruit)
{
    return {.GrowerLineId = id,
        .Packrun = QString("run%1").arg(id),
        .PackCount = packs,
        .FruitCount = fruit,
        .AfterProcess_AvailablePacks = packs,
        .AfterProcess_AvailableFruit = fruit};
}

GrowerPacksModel preferred(GrowerPacksModel line)
{
    line.IsPreferThisLineAsDonor = true;
    return line;
}

// Clears the pack count but keeps the available packs. Such a line can lend its loose fruit, but
// its packs are not opened.
GrowerPacksModel looseOnly(GrowerPacksModel line)
{
    line.PackCount = 0;
    return line;
}

/// "1:3 2:2 -> 0/0 1/23": who lends how much, and the packs and fruit that each line keeps.
QString outcome(const QList<GrowerDonorModel> &lent, const QList<GrowerPacksModel> &lines)
{
    QStringList words;
    for (const GrowerDonorModel &donor : lent)
        words << QString("%1:%2").arg(donor.GrowerLineId).arg(donor.DonorFruit);
    words << "->";
    for (const GrowerPacksModel &line : lines)
        words << QString("%1/%2").arg(line.AfterProcess_AvailablePacks).arg(line.AfterProcess_AvailableFruit);
    return words.join(' ');
}

// The total is split by 20 to a pack, so 50 fruit become 2 packs and 10 loose.
PackTransferPalletLineModel transferLine(int id, int fruit, const QString &pallet = "A", bool isCarryOver = false)
{
    PackTransferPalletLineModel line;
    line.PalletNumber = pallet;
    line.GrowerLineId = id;
    line.IsCarryOverLine = isCarryOver;
    line.SetFruitTotal(fruit, 20);
    return line;
}

QList<int> totalsOf(const QList<PackTransferPalletLineModel> &lines)
{
    QList<int> totals;
    for (const auto &line : lines)
        totals << line.FruitTotal;
    return totals;
}

// Adds the line's own fruit to that of its donors, which the record keeps apart. A line that has
// not made a pack yet has no record and counts as 0.
int fruitInNewPacks(const PackTransferPalletLineModel &line)
{
    if (!line.UnpalletisedDestinationPalletLine)
        return 0;
    int fruit = line.UnpalletisedDestinationPalletLine->FruitCount;
    for (const ReworkPalletLineDonorModel &donor : line.UnpalletisedDestinationPalletLine->DonorLines)
        fruit += donor.Fruit;
    return fruit;
}
}

TEST(DonorFruit, LendersGiveInTheirOrder)
{
    // Its 9 fruit would be enough for a need of 5, so it shows that processed lines are passed
    // over.
    GrowerPacksModel processed = lender(1, 0, 9);
    processed.IsProcessed = true;
    const struct {
        decltype(&GetDonorPacks) search;
        int need;
        QList<GrowerPacksModel> lines;
        const char *expected;
    } cases[] = {
        {GetDonorPacks, 5, {lender(2, 2, 1), lender(1, 0, 3)}, "1:3 2:2 -> 1/23 0/0"},
        {GetDonorPacks, 5, {lender(1, 1, 5)}, "1:5 -> 0/24"},
        {GetDonorPacks, 5, {lender(1, 0, 5)}, "1:5 -> 0/0"},
        {GetDonorPacks, 5, {lender(1, 0, 6), lender(2, 0, 9)}, "2:5 -> 0/6 0/4"},
        {GetDonorPacks, 24, {lender(1, 2, 0)}, "1:24 -> 1/0"},
        {GetDonorPacks, 0, {lender(1, 2, 0)}, "-> 2/0"},
        {GetDonorPacks, 5, {lender(9, 3, 9), processed, lender(2, 0, 4)}, "-> 3/9 0/9 0/4"},
        {GetDonorPacksForGrowerPack, 4, {lender(1, 0, 4), preferred(lender(2, 3, 10))}, "2:4 -> 0/4 3/6"},
        {GetDonorPacksForGrowerPack, 5, {preferred(lender(1, 1, 3))}, "1:5 -> 0/22"},
        {GetDonorPacksForGrowerPack, 5, {preferred(lender(1, 0, 3)), lender(2, 0, 9), lender(3, 4, 2)},
            "1:3 3:2 -> 0/0 0/9 4/0"},
        {GetDonorPacksForGrowerPack, 5, {lender(1, 2, 1)}, "1:5 -> 1/20"},
        {GetDonorPacksForGrowerPack, 5, {looseOnly(lender(1, 1, 0)), looseOnly(lender(2, 2, 7))}, "2:5 -> 1/0 2/2"},
        {GetDonorPacksForGrowerPack, 5, {looseOnly(lender(1, 2, 1))}, "-> 2/1"},
    };
    // Taken by value because the search changes the lines, while the table stays constant.
    for (auto [search, need, lines, expected] : cases) {
        // The borrower has ID 9, and a line with that ID does not lend to itself, even with 3
        // packs as in one of the rows.
        GrowerPacksModel grower = lender(9, 0, 7);
        const QList<GrowerDonorModel> lent = search(grower, need, lines, perPack, false);
        EXPECT_EQ(outcome(lent, lines), QString(expected));
        // Its own loose fruit is used up once the loan succeeds and stays at 7 when there is none.
        EXPECT_EQ(grower.FruitCount, lent.isEmpty() ? 7 : 0) << expected;
    }
}

TEST(DonorFruit, WhatCannotBeLentIsRefusedAndChangesNoLine)
{
    // A need of a whole pack or more is refused: 30 is 1 x 24 + 6. A need of 9 fails because the
    // other two lines have just 3 + 4 = 7; the borrower's own 7 do not count. With 0 fruit per
    // pack there is nothing to divide by.
    const struct {
        decltype(&GetDonorPacks) search;
        int need;
        int fruitPerPack;
        const char *says;
    } cases[] = {
        {GetDonorPacks, 30, perPack, "Donate Total Fruit: 30 = 1 packs and 6 fruit pieces."},
        {GetDonorPacksForGrowerPack, 24, perPack, "Donate Total Fruit: 24 = 1 packs and 0 fruit pieces."},
        {GetDonorPacks, 9, perPack, "for last pack on Packrun run9."},
        {GetDonorPacksForGrowerPack, 9, perPack, "for last pack on Packrun run9."},
        {GetDonorPacks, 9, 0, "no Fruit Per Pack"},
    };
    for (const auto &[search, need, fruitPerPack, says] : cases) {
        const QList<GrowerPacksModel> before{lender(9, 0, 7), preferred(lender(1, 0, 3)), lender(2, 0, 4)};
        QList<GrowerPacksModel> lines = before;
        try {
            // The last argument asks for an exception where the other tests, passing false, get an
            // empty list. The borrower is itself a member of the list here.
            search(lines[0], need, lines, fruitPerPack, true);
            ADD_FAILURE() << says;
        } catch (const CustomException &refusal) {
            EXPECT_TRUE(refusal.message().contains(says)) << refusal.what();
        }
        EXPECT_TRUE(lines == before) << says;
    }
}

TEST(DonorFruit, FruitGivenEqualsFruitReceived)
{
    const quint32 seed = printedSeed();
    QRandomGenerator random(seed);
    // Counts in single fruit, because opening a pack changes the split but not the sum.
    const auto available = [](const GrowerPacksModel &line) {
        return line.AfterProcess_AvailablePacks * perPack + line.AfterProcess_AvailableFruit;
    };
    for (int round = 0; round < randomRounds(500); ++round) {
        QList<GrowerPacksModel> lines;
        for (int id = 1; id <= 4; ++id) {
            // bounded(3) / 2 gives 0, 0 or 1, so about one line in three has a full pack and
            // shortages are frequent.
            lines << lender(id, random.bounded(3) / 2, random.bounded(perPack));
            lines.last().IsPreferThisLineAsDonor = random.bounded(4) == 0;
        }
        // Each line borrows once from what the earlier turns have left.
        for (int turn = 0; turn < 4; ++turn) {
            QList<GrowerPacksModel> before = lines;
            // The upper bound is excluded, so the need stays below a full pack, as the searches
            // demand.
            const int need = random.bounded(1, perPack);
            const auto search = random.bounded(2) ? GetDonorPacks : GetDonorPacksForGrowerPack;
            int received = 0;
            for (const GrowerDonorModel &donor : search(lines[turn], need, lines, perPack, false)) {
                ASSERT_GT(donor.DonorFruit, 0);
                ASSERT_NE(donor.GrowerLineId, turn + 1);
                // IDs run from 1 in list order, so ID - 1 is the place. The loose fruit may drop
                // below 0 in this copy, which does no harm because just the sum is compared.
                before[donor.GrowerLineId - 1].AfterProcess_AvailableFruit -= donor.DonorFruit;
                received += donor.DonorFruit;
            }
            // A loan covers the whole need or does not happen.
            ASSERT_TRUE(received == need || received == 0);
            for (int place = 0; place < 4; ++place) {
                ASSERT_EQ(available(lines[place]), available(before[place]));
                ASSERT_GE(
                    std::min(lines[place].AfterProcess_AvailablePacks, lines[place].AfterProcess_AvailableFruit), 0);
            }
        }
    }
}

TEST(PackTransferLine, ANewPackTakesCarryOverFruitThenItsOwnThenThatOfOthers)
{
    const struct {
        QList<PackTransferPalletLineModel> lines;
        int need;
        int own;
        QList<int> totals;
    } cases[] = {
        {{transferLine(1, 50)}, 18, 18, {32}},
        {{transferLine(1, 50), transferLine(2, 7, "B", true)}, 18, 11, {39, 0}},
        {{transferLine(1, 50), transferLine(2, 35, "B", true)}, 20, 0, {50, 15}},
        {{transferLine(1, 50), transferLine(2, 25, "B", true), transferLine(3, 10, "B", true)}, 18, 0, {50, 7, 10}},
        {{transferLine(1, 50), transferLine(2, 32, "A", true)}, 8, 0, {50, 24}},
        {{transferLine(1, 50), transferLine(2, 32, "A", true)}, 18, 6, {44, 20}},
        {{transferLine(1, 50), transferLine(2, 40, "A", true)}, 18, 18, {32, 40}},
        {{transferLine(1, 5), transferLine(2, 4), transferLine(3, 43)}, 18, 5, {0, 4, 30}},
    };
    for (auto [lines, need, own, totals] : cases) {
        // The return value is the part that came from the line's own fruit, so 0 is a success too.
        EXPECT_EQ(PackTransferPalletLineModel::TransferPack(lines, 0, 20, need), own);
        EXPECT_EQ(totalsOf(lines), totals);
        EXPECT_EQ(fruitInNewPacks(lines[0]), need);
    }
}

TEST(PackTransferLine, ItsRecordsGrowWithEachPack)
{
    QList lines{transferLine(1, 50), transferLine(2, 7)};
    for (int pack = 0; pack < 3; ++pack)
        PackTransferPalletLineModel::TransferPack(lines, 0, 20, 18);

    const ReworkPalletLineScanModel &record = lines[0].UnpalletisedDestinationPalletLine.value();
    // The initial values are the 50 fruit before the first pack, 2 x 20 + 10. FruitCount holds own
    // fruit alone; the borrowed 4 stand in the donor line.
    EXPECT_EQ(std::tuple(record.PacksInitial, record.FruitInitial, record.PackCount, record.FruitCount),
        std::tuple(2, 10, 3, 50));
    EXPECT_TRUE(record.DonorLines == (QList<ReworkPalletLineDonorModel>{{"A", {}, 2, 4}}));
    EXPECT_EQ(std::tuple(lines[0].REKTotalFruit, lines[1].REKTotalFruit, lines[1].FruitCount), std::tuple(50, 4, 3));
    EXPECT_THROW(PackTransferPalletLineModel::TransferPack(lines, 0, 0, 18), CustomException);
}

TEST(PackTransferLine, APackTakesExactlyItsFruitOrNothing)
{
    const quint32 seed = printedSeed();
    QRandomGenerator random(seed);
    for (int round = 0; round < randomRounds(300); ++round) {
        QList lines{transferLine(1, random.bounded(70)), transferLine(2, random.bounded(70)),
            transferLine(3, random.bounded(45), "A", true), transferLine(4, random.bounded(30), "B", true)};
        // From 8 to 35, so a new pack may be larger than the 20 fruit of an old one.
        const int size = random.bounded(8, 36);
        const QList<int> atFirst = totalsOf(lines);
        int made = 0;
        for (int turn = 0; turn < 12; ++turn) {
            const auto before = lines;
            // A negative result means that the fruit did not suffice, and the lines must then be
            // exactly as before.
            if (PackTransferPalletLineModel::TransferPack(lines, random.bounded(2), 20, size) >= 0)
                ++made;
            else
                ASSERT_TRUE(lines == before);
        }
        const QList<int> atLast = totalsOf(lines);
        ASSERT_GE(std::ranges::min(atLast), 0);
        // What the lines have lost in total is what went into the finished packs.
        ASSERT_EQ(std::reduce(atFirst.begin(), atFirst.end()) - std::reduce(atLast.begin(), atLast.end()), made * size);
        // Packs are made for the first two lines only, so the records of these two must account
        // for all of it.
        ASSERT_EQ(fruitInNewPacks(lines[0]) + fruitInNewPacks(lines[1]), made * size);
    }
}
