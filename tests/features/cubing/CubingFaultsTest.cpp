#include "CubingPage.h"
#include "support/EachFault.h"
#include "support/Seed.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QRandomGenerator>

namespace
{
struct FaultyDeCube : DeCube {
    FaultyDeCube()
    {
        scan("20000005");
        scan("20000006");
        scanPacks("20000005", {25, 1});
    }
    void job() { tap("btnSave"); }
    void check(const Mishap &)
    {
        if (vm->getHasUnfinishedSave() || vm->getPackScanned() > 0) {
            tap("btnSave");
            EXPECT_EQ(alert(), moved);
        }
        EXPECT_EQ(bookedLines("20000006"), (QStringList{"10011 | 17 | 0", "10031 | 0 | 13", "10021 | 0 | 20"}));
        EXPECT_EQ(shownLines(), bookedLines("20000005"));
        EXPECT_EQ(progress(), "110%, 22 of 20, 0");
    }
};

struct FaultyHiCube : HiCube {
    FaultyHiCube()
    {
        scan("20000005");
        scan("20000003");
        scanPacks("20000005", {25});
    }
    void job() { tap("btnSavePackMove"); }
    void check(const Mishap &)
    {
        if (vm->getActivePanel() == CubingViewModel::PacksPanel) {
            tap("btnSavePackMove");
            EXPECT_EQ(alert(), moved);
        }
        EXPECT_EQ(bookedLines("20000003"), (QStringList{"10021 | 21 | 20", "10031 | 0 | 13"}));
        EXPECT_EQ(text("lblSourcePacks"), "23");
    }
};

/// Random lines, scans and take-backs, and a save of which each request goes wrong once.
template <class Page> struct RandomWork : Page {
    static constexpr bool isHiCube = std::is_same_v<Page, HiCube>;
    static constexpr auto save = isHiCube ? "btnSavePackMove" : "btnSave";

    /// What the books hold afterwards.
    QStringList work(quint32 seed, bool isDisturbed)
    {
        QRandomGenerator random(seed);
        addPallets(random);
        this->scan(source);
        this->scan(destination);
        const QStringList labels = this->bookedPacks(source).mid(40);
        for (int step = 0; step < 12; ++step)
            scanOrTakeBack(labels[random.bounded(int(labels.size()))]);
        if (this->scanned().isEmpty())
            this->scanPacks(source, {1});

        const QStringList planned = this->scanned();
        const QMap<QString, int> growers = this->fruitByPackrun({source, destination});
        const QStringList withoutFruit = this->packsWithoutFruit(source); // found, and taken back
        saveUntilDone(isDisturbed ? &random : nullptr);
        EXPECT_EQ(this->fruitByPackrun({source, destination}), growers);
        for (const QString &pack : this->packsWithoutFruit(source))
            EXPECT_TRUE(withoutFruit.contains(pack)) << pack.toStdString();
        QStringList arrived = this->bookedPacks(destination);
        EXPECT_TRUE(std::ranges::is_permutation(arrived, planned)) << arrived.join(' ').toStdString();
        return this->bookedLines(source) + this->bookedLines(destination) + arrived;
    }

    void addPallets(QRandomGenerator &random)
    {
        const practice::Material tall{.number = "720099", .variety = "MT", .packType = "E2TRCA1", .packsPerPallet = 60};
        QList<practice::Fill> lines{{"10041", 40}};
        for (const char *packrun : {"10011", "10021", "10031", "10011"})
            lines.append({packrun, random.bounded(3), random.bounded(33), {}, {}, 1});
        const auto data = this->books();
        data->materials << tall;
        practice::Pallet &pallet = data->addPallet({.material = tall}, lines);
        source = pallet.number;
        for (const practice::GrowerLine &line : pallet.lines)
            if (line.fruit > 0 && random.bounded(3) == 0)
                this->addLabel(*data, pallet, line.packrun);
        destination = data->addPallet({.material = tall}).number;
    }

    void scanOrTakeBack(const QString &label)
    {
        this->scan(label);
        if (this->vm->packs()->getShowDuplicatePackIcon())
            this->tap("imgPart");
    }

    void saveUntilDone(QRandomGenerator *random)
    {
        const Fault faults[] = {refusal(), Fault::answer(500), Fault::storedThenHangUp()};
        for (int request = 0; random && request < 8; ++request) {
            const int which = random->bounded(3);
            this->device.packhouse.order(movePath, faults[which]);
            if (which < 2)
                this->device.packhouse.order(movePath, {});
        }
        for (int tries = 0; tries < 20; ++tries) {
            this->tap(save);
            if (this->alert() == moved)
                return;
        }
        ADD_FAILURE() << "The save never ends";
    }

    QString source;
    QString destination;
};

template <class Page> void compareWithUndisturbedSaves()
{
    for (int round = 0; round < (isThorough() ? 25 : 2); ++round) {
        const quint32 seed = printedSeed();
        const QStringList undisturbed = RoundOf<RandomWork<Page>>().work(seed, false);
        EXPECT_EQ(RoundOf<RandomWork<Page>>().work(seed, true), undisturbed);
    }
}

template <class Page> void refusesOddSources(Page &page)
{
    Settings::setDiZidePalletISOCheck(true);
    const auto answerWith = [](const QString &member, const QJsonValue &value) {
        QJsonObject header{{"palletNumber", "20000005"}, {"siteCode", "HARB"}, {"materialGroupCode", "ZOVEVA"},
            {"palletStatus", "Instore"}, {"isClearedAndNotAwaitingNIRClearance", true}, {"packs", 24},
            {"fruitPerPack", 33}, {"packType", "E1TRCA1"}, {"okUntilDate", "2099011"}};
        header[member] = value;
        return QByteArray(R"({"palletData": {"palletHeader": [)" + QJsonDocument(header).toJson() + "]}}");
    };
    const std::pair<QByteArray, const char *> answers[] = {
        {answerWith("packType", "E1"), "is incomplete"},
        {answerWith("okUntilDate", "soon"), "cannot be read"},
        {answerWith("fruitPerPack", 0), "no Fruit Per Pack"},
        {R"({"palletData": {"palletHeader": []}})", "no Header"},
        {"{}", "no Header"},
    };
    for (const auto &[answer, words] : answers) {
        page.device.packhouse.order(palletPath, Fault::answer(200, answer));
        page.scan("20000005");
        EXPECT_TRUE(page.alert().message.contains(words)) << words;
        EXPECT_EQ(page.text("lblSourcePacks"), "");
    }
    page.scan("20000005");
    EXPECT_EQ(page.text("lblSourcePacks"), "24");
}
}

TEST(CubingFaults, EachMoveOfADeCubeIsBookedOnce)
{
    withEachFault<FaultyDeCube>();
}

TEST(CubingFaults, EachMoveOfAHiCubeIsBookedOnce)
{
    withEachFault<FaultyHiCube>();
}

TEST(CubingFaults, ADisturbedHiCubeEndsAsAnUndisturbedOne)
{
    compareWithUndisturbedSaves<HiCube>();
}

TEST(CubingFaults, ADisturbedDeCubeEndsAsAnUndisturbedOne)
{
    compareWithUndisturbedSaves<DeCube>();
}

TEST_F(HiCube, ASourceThatCannotBeCountedIsRefusedAndTheNextScanWorks)
{
    refusesOddSources(*this);
}

TEST_F(DeCube, ASourceThatCannotBeCountedIsRefusedAndTheNextScanWorks)
{
    refusesOddSources(*this);
}
