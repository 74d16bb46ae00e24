#include "RollingRepackPage.h"
#include "support/EachFault.h"
#include "support/Seed.h"

#include <QRandomGenerator>

namespace
{
struct FaultyMoves : RollingRepack {
    FaultyMoves()
    {
        scan("14000001");
        scan("14000006");
        scanPacks("14000001", {7, 13});
    }
    void job() { tap("btnSave"); }
    void check(const Mishap &)
    {
        tap("btnSave");
        alerts();
        EXPECT_EQ(
            moves(), (QStringList{"14000001 10011 [1] 1 0", "14000001 10031 [1] 0 25", "14000001 10031 [0] 0 8"}));
        EXPECT_EQ(shownFruit(), bookedFruit({"14000001"}));
        EXPECT_TRUE(shows("2 of 20"));
    }
};

struct FaultyLosses : RollingRepack {
    FaultyLosses()
    {
        scan("14000001");
        giveUp("14000001");
        scanPacks("14000001", {7, 13});
    }
    void job() { tap("btnSaveLosses"); }
    void check(const Mishap &)
    {
        tap("btnSaveLosses");
        alerts(); // refuses to lose the rest
        EXPECT_EQ(losses(), (QStringList{"10011 [1] 1 0 1 0", "10031 [1] 1 0 0 25", "10031 [0] 0 0 0 8"}));
        EXPECT_EQ(shownFruit(), bookedFruit({"14000001"}));
    }
};

/// An operator who scans, takes off, clears, gives up pallets and saves at random, on a poor network.
struct RandomWork : RollingRepack {
    QRandomGenerator random;
    QStringList sources;
    QString destination;

    void work(quint32 seed, int steps)
    {
        random.seed(seed);
        destination = books()->addPallet({.material = {.packsPerPallet = 200}}).number;
        addRandomSource();
        scan(destination);
        for (int step = 0; step < steps && !HasFailure(); ++step) {
            const int dice = random.bounded(20);
            if (vm->getSourcePalletHeaders().size() < 2 && !isLosing())
                addRandomSource();
            else if (dice < 14)
                scanOrTakeOff();
            else if (dice == 14)
                clear();
            else if (dice == 15 && !isLosing())
                giveUpAny();
            else
                save();
        }
        save();
    }

    bool isLosing() const { return vm->getStep() == RollingRepackViewModel::FruitLoss; }
    QStringList sourcesShown() const
    {
        QStringList numbers;
        for (const ReworkPalletModel &pallet : vm->getSourcePalletHeaders())
            numbers << pallet.PalletNumber;
        return numbers;
    }

    void addRandomSource()
    {
        QList<practice::Fill> lines;
        for (const char *packrun : {"10011", "10021", "10031", "10011"})
            lines.append({packrun, random.bounded(2) + lines.isEmpty(), random.bounded(33), {}, {}, random.bounded(2)});
        {
            const auto data = books();
            practice::Pallet &pallet = data->addPallet({}, lines);
            if (random.bounded(2))
                addLabel(*data, pallet, "10011");
            sources << pallet.number;
        }
        addSource(sources.last());
    }

    void scanOrTakeOff()
    {
        const QString pallet
            = isLosing() ? vm->getSelectedSourcePallet()->PalletNumber : sourcesShown().value(random.bounded(2));
        scanPacks(pallet, {random.bounded(1, 10)});
        if (vm->packEntry()->getLastPackStatus() == PackEntry::AlreadyScanned)
            tap("btnRemovePackFromScanList");
    }

    bool hasStaged() const { return !vm->getDestPalletLinesSmy().isEmpty() || !vm->getLossPalletLinesSmy().isEmpty(); }

    void clear()
    {
        if (!hasStaged())
            return;
        tap(isLosing() ? "btnClearPacks" : "btnClear");
        alert("Yes");
        EXPECT_EQ(shownFruit(), bookedFruit(sourcesShown()));
    }

    void giveUpAny()
    {
        giveUp(sourcesShown().first());
        if (!alerts().isEmpty()) // the moves that are saved on the way have met a fault that an earlier save left over
            return save();
        EXPECT_EQ(shownFruit(), bookedFruit(sourcesShown()));
    }

    void save()
    {
        if (!hasStaged() && !isLosing())
            return;
        const QStringList involved = sourcesShown();
        const bool wasLosing = isLosing();
        const bool losesAll = wasLosing && !hasStaged() && random.bounded(2);
        QMap<QString, int> expected = shownFruit();
        if (losesAll)
            expected.removeIf(
                [&](auto line) { return line.key().startsWith(vm->getSelectedSourcePallet()->PalletNumber); });
        const QString progress = vm->getScannedPackToMoveProgressAsString();
        const QMap<QString, int> growers = fruitByPackrun(sources + QStringList{destination});

        const Fault faults[] = {
            {}, refusal(), Fault::answer(500), Fault::answer(200, "?"), Fault::storedThenHangUp(), Fault::cutShort()};
        device.packhouse.order(wasLosing ? lossPath : movePath, faults[random.bounded(6)]);
        device.packhouse.order(wasLosing ? lossPath : movePath, faults[random.bounded(6)]);
        QString told;
        for (bool isStopped = true; isStopped;) {
            ASSERT_LT(told.count('|'), 20) << "The save never ends: " << told.toStdString();
            tap(wasLosing ? "btnSaveLosses" : "btnSave");
            isStopped = false;
            while (const DialogRequest *request = Dialogs::instance().current()) {
                const bool isQuestion = !request->cancelText.isEmpty();
                told += request->message + '|';
                const QString title = alert(isQuestion && !losesAll ? "No" : "confirm").title;
                isStopped = !isQuestion && title.compare("Empty Pallet", Qt::CaseInsensitive) != 0;
            }
        }

        EXPECT_EQ(bookedFruit(involved), expected);
        EXPECT_EQ(shownFruit(), bookedFruit(sourcesShown()));
        EXPECT_EQ(vm->getScannedPackToMoveProgressAsString(), progress);
        if (!wasLosing)
            EXPECT_EQ(fruitByPackrun(sources + QStringList{destination}), growers);
        const qsizetype packs = livePacks(destination).size();
        EXPECT_EQ(progress, QString("%1 of 200").arg(packs));
        EXPECT_EQ(fruitOn(destination), packs * 33);
        for (const QString &pallet : std::as_const(sources))
            EXPECT_EQ(packsWithoutFruit(pallet), QStringList());
    }
};
}

TEST(RollingRepackFaults, EachMoveIsBookedOnce)
{
    withEachFault<FaultyMoves>();
}

TEST(RollingRepackFaults, EachLossIsBookedOnce)
{
    withEachFault<FaultyLosses>();
}

TEST(RollingRepackFaults, WhateverTheOperatorDoesTheBooksHoldWhatThePageShowed)
{
    for (int round = 0; round < (isThorough() ? 20 : 1); ++round) {
        const quint32 seed = printedSeed();
        RoundOf<RandomWork>().work(seed, isThorough() ? 150 : 60);
    }
}
