#include "ConsolidationPage.h"
#include "support/EachFault.h"
#include "support/Seed.h"

namespace
{
struct Saving : Consolidation {
    Saving() { Settings::setPalletConsolidationSelectivePrintOnFullDestination(false); }

    /// Reads what was told, and leaves the error page of a refusal.
    void recover()
    {
        alerts();
        if (!shows("btnSave"))
            tap("OK");
    }
    void saveUntilDone()
    {
        for (int tries = 0; tries < 40 && !told.contains(moved); ++tries) {
            tap("btnSave");
            recover();
        }
        EXPECT_EQ(told.count(moved), 1);
    }
};

struct FaultySave : Saving {
    FaultySave() { scanAll({"24000001", "24000011", "24000002", "24000002000001", "24000001000008"}); }
    void job() { tap("btnSave"); }
    void check(const Mishap &)
    {
        recover();
        saveUntilDone();
        EXPECT_EQ(bookedLines({"24000011"}),
            (QStringList{"10021 | 6 | 27", "10011 | 1 | 0", "10031 | 0 | 25", "10012 | 0 | 8"}));
        EXPECT_EQ(bookedPacks("24000011").size(), 9);
    }
};

struct RandomWork : Saving {
    RandomWork()
    {
        const practice::Material tall{.number = "724099", .variety = "BR", .packType = "E2TRCA1", .packsPerPallet = 60};
        const auto data = books();
        data->materials << tall;
        for (int pallet = 0; pallet < 3; ++pallet) {
            QList<practice::Fill> lines;
            for (const char *packrun : {"10011", "10012", "10021", "10011"})
                lines.append({packrun, random.bounded(3) + lines.isEmpty(), random.bounded(2) * random.bounded(33), {},
                    {}, random.bounded(2)});
            practice::Pallet &source = data->addPallet({.material = tall}, lines);
            if (random.bounded(2))
                addLabel(*data, source, "10011");
            sources << source.number;
            for (const practice::Pack &pack : source.packs)
                labels << pack.number;
        }
        destinations = {data->addPallet({.material = tall}).number, data->addPallet({.material = tall}).number};
    }

    QString oneOf(const QStringList &texts) { return texts[random.bounded(int(texts.size()))]; }
    void step()
    {
        const int what = random.bounded(20);
        const int lines = vm->getSourcePalletLineCollection().size();
        const int line = random.bounded(std::max(lines, 1));
        if (what == 0) {
            enter("txtDestPallet", oneOf(destinations));
        } else if (what == 1 || lines == 0) {
            scan(oneOf(sources));
            while (Dialogs::instance().current())
                alert("Yes");
        } else if (what < 5) {
            moveLine(line);
        } else if (what < 8 && vm->getSourcePalletLineCollection()[line].TotalFruit > 0) {
            moveFruit(line, 1 + random.bounded(50));
        } else {
            scan(what < 11 && !staged().isEmpty() ? oneOf(staged()) : oneOf(labels));
            if (vm->packs()->getShowDuplicatePackIcon())
                tap("imgPart");
        }
        alerts();
    }

    void work(bool isDisturbed)
    {
        scanAll({sources[0], destinations[0], sources[1], sources[2]});
        for (int steps = 0; steps < 100 && (steps < 25 || movedLines().size() < 3); ++steps)
            step();

        QStringList shownSources;
        for (const Line &line : vm->getSourcePalletLineCollection())
            if (!shownSources.contains(line.PalletNumber))
                shownSources << line.PalletNumber;
        const QStringList left = sourceLines();
        const QString destination = text("txtDestPallet");
        int fruit = 0;
        for (const Line &line : vm->getDestLinesGroupBy())
            fruit += line.Packs * 33 + line.Fruit;
        QStringList packs = staged();
        packs.sort();

        const Fault faults[] = {refusal(), Fault::answer(500), Fault::storedThenHangUp()};
        for (int request = 0; isDisturbed && request < 12; ++request) {
            const int which = random.bounded(3);
            device.packhouse.order(movePath, faults[which]);
            if (which < 2)
                device.packhouse.order(movePath, {});
        }
        const QMap<QString, int> growers = fruitByPackrun(sources + destinations);
        QStringList withoutFruit; // found, and taken back
        for (const QString &pallet : shownSources)
            withoutFruit += packsWithoutFruit(pallet);
        saveUntilDone();
        EXPECT_EQ(fruitByPackrun(sources + destinations), growers);
        EXPECT_EQ(bookedLines(shownSources), left);
        EXPECT_EQ(books()->pallet(destination)->fruit(), fruit);
        EXPECT_EQ(bookedPacks(destination), packs);
        for (const QString &pallet : shownSources)
            for (const QString &pack : packsWithoutFruit(pallet))
                EXPECT_TRUE(withoutFruit.contains(pack)) << pack.toStdString();
    }

    QRandomGenerator random{printedSeed()};
    QStringList sources, destinations, labels;
};
}

TEST(ConsolidationFaults, EachMoveIsBookedOnce)
{
    withEachFault<FaultySave>();
}

TEST(ConsolidationFaults, WhatIsSavedIsWhatThePageShowed)
{
    for (int round = 0; round < (isThorough() ? 60 : 4); ++round)
        RoundOf<RandomWork>().work(round % 2 == 1);
}
