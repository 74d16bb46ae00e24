#include "PackTransferPage.h"
#include "support/EachFault.h"
#include "support/Seed.h"

#include <QRandomGenerator>

namespace
{
/// A line that takes fruit carried over from the pallet before is about to be saved.
struct FaultySave : PackTransfer {
    QString destination;

    FaultySave()
    {
        destination = begin(addPallet({{"10011", 0, 27}}), "10011");
        scanAll(print());
        save();
        alerts();
        scan("23000002");
        scanAll(print());
        enter("txt_FruitLoss_FruitPieces", "4");
        told.clear();
    }
    void job() { tap("btnSaveLosses"); }
    void check(const Mishap &)
    {
        if (!told.contains(saved)) {
            tap("btnSaveLosses");
            EXPECT_EQ(alerts().value(0), saved);
        }
        EXPECT_EQ(transfers(), (QStringList{"10011 20-0", "10041 113-4, 10011 7-0"}));
        EXPECT_EQ(liveSequences(destination).size(), 7);
        EXPECT_EQ(liveSequences("23000002"), QList<int>());
        EXPECT_EQ(lines(), QStringList{"10041 | 0 | 15"});
    }
};

/// An operator who prints, scans, clears, loses, saves, gives up and leaves at random, on a poor network.
struct RandomWork : PackTransfer {
    QRandomGenerator random;
    practice::Material from, to;
    QStringList sources;
    /// The labels in the operator's hand. They throw away those that the page says are of no use any more.
    QStringList labels;
    /// Those that were scanned since the last save.
    QStringList scanned;
    /// The packs on each destination, and the fruit there without packs: the operator had been warned of that.
    QMap<QString, int> filled, bareFruit;
    /// Source packs whose fruit has moved in a save that was given up before it deleted them.
    QStringList abandoned;
    int fruitIn = 0, lost = 0;
    /// The last label was refused for want of fruit.
    bool isShort = false;

    void work(quint32 seed, int steps)
    {
        random.seed(seed);
        Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
        from = addMaterial("723091", "ENTRCA1", 40);
        to = addMaterial("723092", "ENPNCA1", random.bounded(3, 9));
        for (int step = 0; step < steps && !HasFailure(); ++step) {
            device.packhouse.spoil({});
            EXPECT_EQ(vm->getDestinationPalletHeader_ScannedLabels(), scanned.size());
            if (vm->getSourcePalletNo().isEmpty())
                addSource();
            else if (vm->getNewPalletNumber().isEmpty())
                addDestination();
            else if (!vm->getSelectedSourceGrowerLine())
                chooseLine();
            else if (!scanned.isEmpty() && random.bounded(8) == 0)
                giveUp();
            else if (scanned.size() + 1 > vm->getDestPallet_GrowerLineMaxPacks() || isShort)
                saveWithLoss();
            else
                scanLabel();
        }
    }

    practice::Material addMaterial(const QString &number, const QString &packType, int packs)
    {
        return books()->materials.emplaceBack(practice::Material{.number = number,
            .variety = "AL",
            .packType = packType,
            .fruitPerPack = random.bounded(10, 41),
            .packsPerPallet = packs});
    }

    void addSource()
    {
        QList<practice::Fill> fills;
        for (const char *packrun : {"10011", "10021", "10031", "10021"})
            fills.append({packrun, fills.isEmpty() ? to.fruitPerPack / from.fruitPerPack + 1 : random.bounded(3),
                random.bounded(from.fruitPerPack)});
        {
            const auto data = books();
            practice::Pallet &pallet = data->addPallet({.material = from}, fills);
            if (random.bounded(2))
                addLabel(*data, pallet, "10011");
            sources << pallet.number;
        }
        fruitIn += fruitOn(sources.last());
        scan(sources.last());
    }

    void addDestination()
    {
        if (vm->getIsDestPalletIndicatorEnabled())
            choose("gridMaterials", to.number);
        tap("btnCreateNewPallet");
        filled[vm->getNewPalletNumber()] = 0;
    }

    void chooseLine()
    {
        for (const PackTransferPalletLineModel &line : vm->getSourcePallet_GrowerLines().rows())
            if (!line.IsCarryOverLine && line.FruitTotal >= to.fruitPerPack) {
                // A line of the pallet before may have the same packrun.
                vm->OnChooseSourceGrowerLine(line.GrowerLineId);
                return;
            }
        ADD_FAILURE() << "The page waits for a line, and none fills a pack";
    }

    void scanLabel()
    {
        if (labels.isEmpty())
            labels = print(random.bounded(1, 5));
        const QString destination = vm->getNewPalletNumber();
        const bool saves = vm->getFruitPiecesOnSource() == to.fruitPerPack
            || vm->getDestinationPalletPacksOnPallet() + scanned.size() + 1 == to.packsPerPallet;
        const QStringList before = lines();
        if (saves)
            spoilNetwork();
        scan(labels.first());
        isShort = vm->packEntry()->getLastPackStatus() == PackEntry::Refused;
        EXPECT_FALSE(packStatus().message.startsWith("Cannot find")) << packStatus().message.toStdString();
        if (isShort) {
            EXPECT_EQ(lines(), before);
            return;
        }
        scanned << labels.takeFirst();
        if (saves)
            finishSave(destination, 0);
    }

    /// Before a save: clears the packs, or takes their pallet off the page, which keeps their labels.
    void giveUp()
    {
        isShort = false;
        if (vm->getIsRemoveEnabled() && random.bounded(2) == 0) {
            tap("btnRemove");
            answer("Yes");
            labels += std::exchange(scanned, {});
        } else {
            tap("btnClearPacks");
            throwLabelsAway(answer("Yes"));
            scanned.clear();
        }
        expectLinesAsBooked();
    }

    void saveWithLoss()
    {
        const int left = vm->getSelectedSourceGrowerLine()->FruitTotal;
        const int loss = random.bounded(2) * random.bounded(left + 1);
        isShort = false;
        spoilNetwork();
        const QString destination = vm->getNewPalletNumber();
        save(loss);
        finishSave(destination, loss);
    }

    /// For this step: the requests of a save fail once each, or one that reads the pallets afterwards.
    void spoilNetwork()
    {
        QMap<QString, Fault> faults;
        const Fault ofSave[] = {{}, refusal(), Fault::answer(500), Fault::storedThenHangUp(), Fault::cutShort()};
        if (random.bounded(4) == 0)
            faults[random.bounded(2) == 0 ? readPath : packsPath] = refusal();
        else
            for (const QString &path : {transferPath, palletisePath, deletePath})
                faults[path] = ofSave[random.bounded(5)];
        device.packhouse.spoil([faults](const auto &request) mutable { return faults.take(request.path); });
    }

    void finishSave(const QString &destination, int loss)
    {
        for (int attempt = 0; attempt < 30; ++attempt) {
            if (question())
                answer("Yes");
            const QList<Told> read = alerts();
            const auto success
                = std::ranges::find_if(read, [](const Told &words) { return words.message.startsWith(saved.message); });
            if (success != read.end()) {
                if (*success != saved)
                    throwLabelsAway(*success);
                filled[destination] += scanned.size();
                lost += loss;
                scanned.clear();
                expectSoundBooks();
                return expectLinesAsBooked();
            }
            if (random.bounded(4) == 0)
                return giveUpSave(destination, loss);
            if (random.bounded(4) == 0) {
                scan(sources.first());
                EXPECT_EQ(alerts().size(), 1);
            }
            tap("btnSaveLosses");
        }
        ADD_FAILURE() << "The save never ends";
    }

    /// What was booked of it stays. The operator begins anew, on this page or on a new one.
    void giveUpSave(const QString &destination, int loss)
    {
        QString warning;
        const bool leaves = random.bounded(2) == 0;
        do {
            leaves ? back() : tap("btnClearPacks");
            while (question())
                warning += answer("Yes").message;
        } while (!alerts().isEmpty()); // the pallets could not be read
        throwLabelsAway({"", warning});
        if (leaves)
            openPage();
        while (!vm->getNewPalletNumber().isEmpty() || !vm->getSourcePalletNo().isEmpty()) {
            tap("btnRemove");
            answer("Yes");
        }

        filled[destination] = int(liveSequences(destination).size());
        const int bare = fruitOn(destination) - filled[destination] * to.fruitPerPack - bareFruit[destination];
        EXPECT_TRUE(bare == 0 || bare == scanned.size() * to.fruitPerPack);
        EXPECT_TRUE(bare == 0 || warning.contains("without the packs"));
        bareFruit[destination] += bare;
        scanned.clear();
        const int lostNow = books()->fruitLost;
        EXPECT_TRUE(lostNow == lost || lostNow == lost + loss);
        lost = lostNow;
        for (const QString &pallet : std::as_const(sources))
            abandoned += packsWithoutFruit(pallet);
        expectSoundBooks();
    }

    void throwLabelsAway(const Told &warning)
    {
        EXPECT_TRUE(labels.isEmpty() || warning.message.contains("printed label")) << warning.message.toStdString();
        labels.clear();
    }

    void expectSoundBooks()
    {
        int fruit = 0;
        for (const QString &pallet : sources + filled.keys())
            fruit += fruitOn(pallet);
        EXPECT_EQ(books()->fruitLost, lost);
        EXPECT_EQ(fruit + lost, fruitIn);
        for (const QString &pallet : std::as_const(sources))
            for (const QString &pack : packsWithoutFruit(pallet))
                EXPECT_TRUE(abandoned.contains(pack)) << pack.toStdString();
        for (const auto &[destination, packs] : filled.asKeyValueRange()) {
            EXPECT_EQ(fruitOn(destination), packs * to.fruitPerPack + bareFruit[destination]);
            EXPECT_EQ(liveSequences(destination).size(), packs);
        }
    }

    void expectLinesAsBooked()
    {
        for (const PackTransferPalletLineModel &line : vm->getSourcePallet_GrowerLines())
            EXPECT_EQ(line.PackCount * from.fruitPerPack + line.FruitCount,
                books()->pallet(line.PalletNumber)->line(line.GrowerLineId)->fruit);
    }
};
}

TEST(PackTransferFaults, EachPartOfASaveIsBookedOnce)
{
    withEachFault<FaultySave>();
}

TEST(PackTransferFaults, WhateverTheOperatorDoesNoFruitIsMadeOrVanishes)
{
    for (int round = 0; round < (isThorough() ? 20 : 1); ++round) {
        const quint32 seed = printedSeed();
        RoundOf<RandomWork>().work(seed, isThorough() ? 100 : 40);
    }
}

TEST_F(PackTransfer, ASaveThatIsRefusedAtEveryStepGoesOnWhereItStopped)
{
    const QString destination = begin("23000001", "10011");
    const QStringList labels = print(4);
    scanAll(labels.first(3));
    enter("txt_FruitLoss_FruitPieces", "1");
    const QString made = "\n\nThe save was made.";
    const QString halfDone = "\n\nThe fruit of 3 packs was moved to pallet " + destination
        + " without the packs. Save again to put them on it. Otherwise that fruit has no packs, and their labels can't "
          "be used any more.";
    const std::pair<QString, Told> steps[] = {{transferPath, {"Error saving MVQ", "Not now"}},
        {palletisePath, {"Error Palletising Packs", "\nNot now" + halfDone}},
        {deletePath, {"Error Deleting Source Packs", "\nNot now"}},
        {readPath, {"Invalid scan", "The scanned Pallet Number does not exist.\nNot now" + made}},
        {packsPath, {"Error getting Packs for Pallet 23000001", "Not now" + made}}};
    for (const auto &[path, words] : steps) {
        device.packhouse.order(path, refusal());
        tap("btnSaveLosses");
        EXPECT_EQ(alert(), words);
        scan(labels.last());
        EXPECT_EQ(packStatus().title, path == transferPath ? "Invalid Pack number" : "Unfinished Save");
        EXPECT_EQ(shows(halfDone.trimmed()), path == palletisePath);
        if (path == palletisePath)
            picture("PackTransferHalfSaved");
    }
    tap("btnSaveLosses");
    EXPECT_EQ(alert().message, saved.message + "\n\n1 printed label can't be used any more.");
    EXPECT_EQ(transfers(), QStringList{"10011 60-1"});
    EXPECT_EQ(liveSequences(destination).size(), 3);
}

TEST_F(PackTransfer, ClearingAHalfSentSaveShowsWhatTheServerHas)
{
    begin("23000001", "10011");
    scanAll(print());
    device.packhouse.order(deletePath, refusal());
    save();
    alert();
    tap("btnRemove");
    EXPECT_EQ(alert().title, "Unfinished Save");
    tap("btnClearPacks");
    answer("Yes");
    EXPECT_EQ(lines().first(), "10011 | 0 | 10");
    EXPECT_EQ(vm->getDestinationPalletPacksOnPallet(), 3);
    choose("gridSourceLines", "10021");
    EXPECT_EQ(print().size(), 2);
}
