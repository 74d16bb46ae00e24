#include "DonorRepackPage.h"

#include "core/dialogs/Dialogs.h"
#include "support/EachFault.h"
#include "support/Seed.h"

#include <QRandomGenerator>

namespace
{
struct FaultyLosses : ValidatingDonorRepack {
    FaultyLosses()
    {
        scan(failed);
        scanPacks(failed, {6});
        tap("btnNext");
        choose("cboRepackType", "FruitLoss with No Repack");
        scanPacks(failed, {7, 8});
    }
    void job() { tap("btnSavePacks"); }
    void check(const Mishap &mishap)
    {
        if (step() == Step::Losses)
            tap("btnSavePacks");
        else if (mishap.path.contains("/Get") && !told.isEmpty())
            EXPECT_TRUE(told.last().message.endsWith("The save was made."));
        EXPECT_NE(step(), Step::Losses);
        EXPECT_EQ(losses(), (QStringList{"10021 [2] 0 0 1 13", "10021 [0] 0 0 0 20"}));
        EXPECT_EQ(books()->booked(undeletePath).size(), 1);
    }
};

struct FaultyTopUp : DonorRepack {
    FaultyTopUp()
    {
        skipLosses("14000007");
        scan(donor);
        scanPacks(donor, {9, 10, 11});
    }
    void job() { tap("btnTopUpSave"); }
    void check(const Mishap &)
    {
        if (vm->topUpPacks()->hasUnsaved())
            tap("btnTopUpSave");
        EXPECT_FALSE(vm->topUpPacks()->hasUnsaved());
        EXPECT_EQ(moves(), (QStringList{"[1] 1 0 33", "[2] 1 25 58", "[0] 0 8 8"}));
        EXPECT_EQ(books()->booked(undeletePath).size(), 1);
        EXPECT_TRUE(step() == Step::Start || shows("12 of 20"));
    }
};

/// An operator who validates, enters packs by label and by sequence, takes off, clears and saves at random, on a poor
/// network. Not every pallet gets a donor.
struct RandomRepacks : ValidatingDonorRepack {
    static constexpr int FirstLost = 5, FirstValidated = 8; ///< the packs before can always lend, or be lost
    QRandomGenerator random;

    void work(quint32 seed, int pallets)
    {
        random.seed(seed);
        for (int round = 0; round < pallets && !HasFailure(); ++round) {
            const QString pallet = randomPallet(), giver = randomPallet();
            scan(pallet);
            enterSome(pallet, *vm->validatedPacks(), FirstValidated);
            const QStringList validated = numbersOf(*vm->validatedPacks());
            tap("btnNext");
            choose("cboRepackType", "FruitLoss with No Repack");
            enterAndSave(pallet, *vm->lossPacks(), "btnClear", "btnSavePacks", lossPath);
            EXPECT_EQ(rows("gridGrowerLines"), bookedLines(pallet));
            for (const QString &number : validated)
                EXPECT_TRUE(livePacks(pallet).contains(number));
            if (random.bounded(3) == 0) {
                tap("Finish");
                continue;
            }

            const int before = fruitOn(pallet), given = fruitOn(giver);
            const QStringList moved = enterAndSave(giver, *vm->topUpPacks(), "btnTopUpClear", "btnTopUpSave", movePath);
            EXPECT_EQ(fruitOn(pallet) - before, given - fruitOn(giver));
            for (const QString &number : moved)
                EXPECT_TRUE(livePacks(pallet).contains(number));
            tap("btnTopUpClear");
            tap("Finish");
        }
    }

    QString randomPallet()
    {
        QList<practice::Fill> lines{{"10011", 7, random.bounded(33), {}, {}, 1}};
        for (const char *packrun : {"10021", "10031", "10021"})
            lines.append({packrun, random.bounded(2), random.bounded(33), {}, {}, random.bounded(2)});
        const auto data = books();
        practice::Pallet &pallet = data->addPallet({.material = {.packsPerPallet = 99}}, lines);
        if (random.bounded(2))
            addLabel(*data, pallet, pallet.lines[random.bounded(int(pallet.lines.size()))].packrun);
        return pallet.number;
    }

    /// A pack's for each of these, as long as their packrun has any.
    int fruitFor(const QStringList &numbers, const QString &source)
    {
        const QMap<QString, int> owned = fruitByPackrun({source});
        QMap<QString, int> packs;
        for (const QString &number : numbers)
            ++packs[books()->pallet(source)->pack(number)->packrun];
        int fruit = 0;
        for (const auto &[packrun, count] : packs.asKeyValueRange())
            fruit += std::min(count, (owned[packrun] + 32) / 33) * 33;
        return fruit;
    }

    static QStringList numbersOf(const EnteredPacks &entered)
    {
        QStringList numbers;
        for (const PalletPacksModel &pack : entered.packs())
            numbers << pack.PackNumber;
        return numbers;
    }

    void enterSome(const QString &source, const EnteredPacks &entered, int first = FirstLost)
    {
        if (step() == Step::MaterialOrDonorPallet)
            scan(source);
        const int labels = int(books()->pallet(source)->packs.size());
        for (int scans = 0; scans < 6 || entered.packs().isEmpty(); ++scans) {
            const int place = random.bounded(first, labels + 1);
            scan(random.bounded(2) ? pack(source, place) : QString::number(place));
            alerts();
            if (vm->packEntry()->getLastPackStatus() == PackEntry::AlreadyScanned)
                tap("btnRemovePack");
        }
    }

    QStringList enterAndSave(const QString &source, const EnteredPacks &entered, const QString &clear,
        const QString &save, const QString &path)
    {
        enterSome(source, entered);
        if (random.bounded(3) == 0) {
            tap(clear);
            alert("Yes");
            enterSome(source, entered);
        }
        const QStringList numbers = numbersOf(entered);
        const int before = fruitOn(source), fruit = fruitFor(numbers, source);
        const QStringList mayLackFruit = numbersOf(*vm->validatedPacks()) + packsWithoutFruit(source);

        const Fault faults[]
            = {{}, Fault::answer(500), Fault::answer(200, "?"), Fault::storedThenHangUp(), Fault::cutShort()};
        for (int request = 0; request < 2; ++request)
            device.packhouse.order(path, faults[random.bounded(5)]);
        for (int tries = 0; tries < 20 && entered.hasUnsaved(); ++tries) {
            tap(save);
            alerts();
        }
        EXPECT_EQ(before - fruitOn(source), fruit) << "whoever lends it";
        for (const QString &number : packsWithoutFruit(source))
            EXPECT_TRUE(mayLackFruit.contains(number)) << number.toStdString();
        for (const QString &number : numbers)
            EXPECT_FALSE(livePacks(source).contains(number));
        return numbers;
    }
};
}

TEST(DonorRepackFaults, EachLossIsBookedOnce)
{
    withEachFault<FaultyLosses>();
}

TEST(DonorRepackFaults, EachMoveIsBookedOnce)
{
    withEachFault<FaultyTopUp>();
}

TEST(DonorRepackFaults, WhateverTheOperatorDoesTheBooksHoldWhatThePageShowed)
{
    const quint32 seed = printedSeed();
    RoundOf<RandomRepacks>().work(seed, isThorough() ? 40 : 3);
}

TEST_F(DonorRepack, ARecordWithoutLossesIsRepeatedOnlyAfterAWarning)
{
    scan(failed);
    scanPacks(failed, {9});
    device.packhouse.order(lossPath, Fault::storedThenHangUp());
    tap("btnSavePacks");
    EXPECT_TRUE(alert().message.contains("it may have been booked"));
    EXPECT_EQ(losses().size(), 1);

    scanPacks(failed, {10});
    EXPECT_EQ(packStatus().title, "Unfinished Save");
    choose("cboRepackType", "No FruitLoss & No Repack"); // skips nothing that is half sent
    tap("btnSavePacks");
    EXPECT_EQ(losses().mid(2), (QStringList{"10021 [0] 1 13 0 0", "10031 [1] 4 20 1 0"}));
}

TEST_F(DonorRepack, RefusedLentFruitIsLeftOutOfALossButStopsATopUp)
{
    scan(failed);
    choose("cboRepackType", "FruitLoss with No Repack");
    scanPacks(failed, {7, 8});
    device.packhouse.order(lossPath, {});
    device.packhouse.order(lossPath, refusal());
    tap("btnSavePacks");
    EXPECT_EQ(alert(), (Told{"Error saving Donor Losses", "Not now"}));

    scan(donor);
    scanPacks(donor, {10, 11});
    device.packhouse.order(movePath, {});
    device.packhouse.order(movePath, refusal());
    tap("btnTopUpSave");
    EXPECT_EQ(alert(), (Told{"Error saving Donor Packs", "Packrun 10031:\nNot now\n\nSave process cancelled."}));
    tap("btnTopUpClear");
    alert("Yes");
    EXPECT_EQ(rows("gridGrowerLines"), bookedLines(failed)) << "with what was booked before the refusal";
}

TEST_F(DonorRepack, NoLenderOpensAPackThatIsLostItself)
{
    scan("14000003"); // 10011 has three packs and five fruit, 10021 two packs
    scanPacks("14000003", {1, 2, 3, 4, 5, 6});
    tap("btnSavePacks");
    EXPECT_EQ(losses(), (QStringList{"10011 [4] 3 5 3 5", "10021 [2] 2 0 2 0"}));
}

TEST_F(DonorRepack, ALenderIsReportedWithTheCountsThatItHad)
{
    scan("14000003");
    scanPacks("14000003", {1, 2, 3, 4});
    tap("btnSavePacks");
    EXPECT_EQ(losses(), (QStringList{"10011 [4] 3 5 3 5", "10011 [0] 0 0 0 28", "10021 [0] 2 0 0 0"}));
}
