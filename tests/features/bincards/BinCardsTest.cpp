#include "core/pages/Navigator.h"
#include "core/Services.h"
#include "database/Rows.h"
#include "database/tables/GrowerBinPrint.h"
#include "features/bincards/BinCardLabel.h"
#include "features/bincards/PrintBinCardsOnOrchardViewModel.h"
#include "packhouse/areas/bins/FieldBins.h"
#include "support/EachFault.h"
#include "support/Seed.h"

#include <QRegularExpression>

namespace
{
constexpr auto growersPath = "/api/v4/InfieldBinCardPrinting/GetLiveGrowerBinData";
constexpr auto grantPath = "/api/v4/InfieldBinCardPrinting/UpdateBinLotBinCardCount";

struct BeltPrinter : IBTPrintService {
    QStringList labels;
    /// What the next run ends with, half way through its labels.
    std::function<QString()> trouble;
    /// The table as a device would find it that has died during the last run.
    QList<GrowerBinPrint> storedWhilePrinting;

    QStringList GetDeviceList() override { return {"Belt printer"}; }
    QCoro::Task<bool> CheckBluetoothPermissions() override { co_return true; }
    QCoro::Task<QString> Print(QString, QStringList run) override
    {
        storedWhilePrinting = Rows<GrowerBinPrint>().list();
        if (trouble) {
            labels += run.first(run.size() / 2);
            co_return std::exchange(trouble, {})();
        }
        labels += run;
        co_return " ";
    }

    QStringList binNumbers() const
    {
        static const QRegularExpression barcode(R"(\^BCB,172,Y,N\^FD(\w+)\^FS)");
        QStringList numbers;
        for (const QString &label : labels)
            numbers << barcode.match(label).captured(1);
        return numbers;
    }
};

struct BinCards : ScreenTest<PrintBinCardsOnOrchardViewModel> {
    const std::shared_ptr<BeltPrinter> printer = std::make_shared<BeltPrinter>();

    BinCards()
    {
        Services::each<IBTPrintService>([printer = printer] { return printer; });
        Settings::setStickyProductionFacility("HARB");
        Settings::setDefaultOffSiteBinCardPrinter("Belt printer");
        shell.resize({1280, 800});
        open(PermissionTypeEnum::BinPrintCardsOnOrchard);
    }
    ~BinCards() override { Services::all().erase(typeid(IBTPrintService)); }

    /// Nothing of the page survives but what is stored.
    void restart(DeviceState::NetworkAccess network = DeviceState::Internet)
    {
        back();
        DeviceState::instance().setReported(network);
        open(PermissionTypeEnum::BinPrintCardsOnOrchard);
    }
    /// The way there on a device that has just been switched on.
    void signInAndTapTile(DeviceState::NetworkAccess network)
    {
        Navigator::instance().closeAll();
        Settings::setCurrentUser({});
        DeviceState::instance().setReported(network);
        finished(Navigator::instance().openRoot("LoginPage"));
        settle();
        type("txtUsername", "anna");
        enter("txtPassword", "apple");
        tap("Bin Print Cards On Orchard");
    }
    void chooseGrower()
    {
        choose("cboGrower", "G101");
        choose("cboMaturityAreas", "A1");
    }
    void request(const QMap<QString, int> &cardsByLot)
    {
        for (const auto &[lot, cards] : cardsByLot.asKeyValueRange()) {
            tapCell("dataGrid", lot, "NewRequest");
            shell.type(QString::number(cards));
        }
        tapTwice("btnRequestRange");
    }
    void grantAndGoOn(const QMap<QString, int> &cardsByLot)
    {
        chooseGrower();
        request(cardsByLot);
        tap("btnToPrintTab");
    }
    /// From the card that shows this lot or production area.
    void print(const QString &card, int cards)
    {
        choose("lstRanges", card);
        enter("txtBinCardsToPrint", QString::number(cards));
        tapTwice("btnPrint");
    }
    /// Lot/production area, the next card, and those printed for the area, printed for the lot and granted.
    static QStringList stored()
    {
        QStringList lines;
        for (const GrowerBinPrint &row : Rows<GrowerBinPrint>().orderBy(&GrowerBinPrint::BinLotCode).list())
            lines << QString("%1/%2 next %3, %4 %5 %6")
                         .arg(row.BinLotCode, row.ProductionArea)
                         .arg(row.CardsStartRange)
                         .arg(row.CardsPrinted)
                         .arg(row.CardsPrintedByBinLot)
                         .arg(row.CardsRequested);
        return lines;
    }
};
}

TEST(BinCardLabel, IsWhatTheLabelPrinterExpects)
{
    BinCardLabel label{"G101", "a1", "B2", "1234", "AB", 7, DateTime(2024, 5, 3)};
    EXPECT_EQ(label.toZpl().toUtf8(),
        "^XA\r\n^CI28\r\n^LL880\r\n^LH0,0\r\n^BY5\r\n"
        "^FO14,80,2^BCB,172,Y,N^FD1234AB0007^FS\r\n"
        "^FT538,540,0 ^A0B,102,102^FD03-May^FS\r\n"
        "^FT537,828,0 ^A0B,51,51^FDPICK DATE^FS\r\n"
        "^FT427,540,0 ^A0B,102,102^FDa1 - B2^FS\r\n"
        "^FT322,540,0 ^A0B,102,102^FDG101^FS\r\n"
        "^FT428,848,0 ^A0B,51,51^FDMA - BLOCK^FS\r\n"
        "^FT324,763,0 ^A0B,51,51^FDKPIN:^FS\r\n"
        "^XZ\r\n");

    label.card = 10000;
    label.growerCode = "G_^XZ~JR";
    EXPECT_EQ(label.binNumber(), QString("1234AB10000"));
    EXPECT_TRUE(label.toZpl().contains("102,102^FH^FDG_5F_5EXZ_7EJR^FS\r\n")) << "a name gives no commands";
}

TEST_F(BinCards, ARangeIsGrantedAndPrintedAfterARestartWithoutANetwork)
{
    chooseGrower();
    request({{"2981", 3}, {"2982", 20}, {"2983", 10}});
    EXPECT_EQ(device.packhouse.requests(grantPath).size(), 3);
    EXPECT_EQ(rows("dataGrid").at(1), QString("2982 | B1 | HW | CK | 40 | 20 | 20 | 0"));
    picture("BinCards-setup");

    Settings::setDefaultOffSiteBinCardPrinter("Sold");
    restart(DeviceState::None);
    EXPECT_EQ(alert().title, QString("Connectivity error"));
    EXPECT_TRUE(shows("Print Bin Cards On Orchard (Off-Line mode)"));
    tap("btnBackToSetup");
    choose("cboPrinter", "Belt printer");
    print("B2", 2);
    print("B3", 1);
    print("2982", 1);
    picture("BinCards-print");

    EXPECT_EQ(printer->binNumbers(), (QStringList{"2983110001", "2983110002", "2983110003", "2982110041"}));
    EXPECT_EQ(printer->labels.at(2), (BinCardLabel{"G101", "A1", "B3", "2983", "11", 3, DateTime::now()}.toZpl()));
    EXPECT_EQ(stored(),
        (QStringList{
            "2981/  next 1, 0 0 3", "2982/B1 next 42, 1 1 20", "2983/B2 next 4, 2 3 10", "2983/B3 next 4, 1 3 10"}));
    EXPECT_EQ(Settings::DefaultOffSiteBinCardPrinter(), QString("Belt printer"));

    restart();
    chooseGrower();
    EXPECT_EQ(rows("dataGrid").at(2), QString("2983 | B2,B3 | HW | CK | 3 | 10 | 7 | 0"));
}

TEST_F(BinCards, WhoSignsInWithoutANetworkHasTheTileAndTheRanges)
{
    signInAndTapTile(DeviceState::Internet);
    choose("cboPHs", "Hillside Packhouse");
    chooseGrower();
    request({{"2982", 20}});

    signInAndTapTile(DeviceState::None);
    EXPECT_EQ(alert().title, QString("Connectivity error"));
    print("2982", 2);
    EXPECT_EQ(printer->binNumbers(), (QStringList{"2982120041", "2982120042"}));
}

TEST_F(BinCards, EachRangeIsKeptWhateverBecomesOfTheOthers)
{
    tap("btnToPrintTab");
    EXPECT_EQ(alert().title, QString("Invalid selection"));
    chooseGrower();
    request({});
    EXPECT_EQ(alert(), (Told{"Nothing to request", "No new Bin Card range specified.\nProcess cancelled."}));

    device.packhouse.order(grantPath, Fault::answer(200, R"({"data":99})"));
    request({{"2981", 5}, {"2982", 5}, {"2984", 5}});
    EXPECT_EQ(alert(), (Told{"Error", "The server did not confirm this.\nBin lot 2984 is closed."}));
    EXPECT_EQ(stored(), QStringList{"2982/B1 next 41, 0 0 5"});

    device.packhouse.order(grantPath, Fault::answer(200, R"({"result":true,"data":"120"})"));
    device.packhouse.order(grantPath, Fault::answer(200, R"({"result":true,"data":"many"})"));
    request({{"2982", 7}});
    EXPECT_EQ(alert().title, QString("Error"));
    EXPECT_EQ(stored(), (QStringList{"2981/  next 115, 0 0 5", "2982/B1 next 41, 0 0 5"}));
}

TEST_F(BinCards, ARunThatStopsCountsOnlyWhatHasGoneToThePrinter)
{
    grantAndGoOn({{"2982", 3}});
    const auto stopped = [this](const QString &count = "next 41, 0 0 3") {
        tapTwice("btnPrint");
        EXPECT_EQ(alerts().size(), 1);
        EXPECT_EQ(stored(), QStringList{"2982/B1 " + count});
        return told.last();
    };
    EXPECT_TRUE(stopped().message.startsWith("No BinLot / Production Area selected."));
    choose("lstRanges", "2982");
    EXPECT_EQ(stopped().message,
        QString("There are only 3 cards available to print for this BinLot.\nThe print request is for 4."));
    tap("\u2212");
    vm->setSelectedPackhouse(MasterdataProductionFacility{.BinPrefix = "1 "});
    EXPECT_EQ(stopped().title, QString("Invalid Bin Prefix"));
    choose("cboPHs", "Hillside Packhouse");
    choose("cboPrinter", "No Printer");
    EXPECT_EQ(stopped(), (Told{"Invalid Printer", "Printer is not specified"}));
    choose("cboPrinter", "Belt printer");

    tap("\u2212");
    printer->trouble = [] { return "Out of labels"; };
    EXPECT_EQ(stopped("next 43, 2 2 3"), (Told{"Error printing cards", "Out of labels"}));
    EXPECT_EQ(printer->storedWhilePrinting.first().CardsStartRange, 43) << "a crash now would print none again";
    tap("\u2212");
    printer->trouble = []() -> QString { throw Exception("Switched off"); };
    EXPECT_EQ(stopped("next 44, 3 3 3"), (Told{"Error", "Switched off"}));
    EXPECT_EQ(printer->binNumbers(), QStringList{"2982120041"});
    EXPECT_TRUE(stopped("next 44, 3 3 3").message.startsWith("No more Bin Cards available to print for this BinLot."));
}

TEST_F(BinCards, ALotOfAnotherLengthIsNotPrinted)
{
    device.packhouse.data()->own<practice::BinCardLots>().lots << practice::BinCardLots::Lot{"29860", "G101"};
    restart();
    grantAndGoOn({{"29860", 4}});
    print("29860", 1);
    EXPECT_EQ(alert(), (Told{"Invalid BinLot", "The BinLot 29860 on the selected line must be 4 characters."}));
}

TEST_F(BinCards, TheCountStaysWithinItsLimitsAlsoWhenTyped)
{
    shell.resize({480, 800});
    grantAndGoOn({{"2981", 300}});
    tap("txtBinCardsToPrint");
    EXPECT_TRUE(isUnused("10000001")) << "a label is no number of cards";
    const QList<std::tuple<const char *, const char *, int>> steps{{"txtBinCardsToPrint", "250", 200},
        {"txtMaxBinCards", "6", 6}, {"txtMaxBinCards", "0", 1}, {"txtMaxBinCards", "9", 1},
        {"txtBinCardsToPrint", "9", 9}, {"txtBinCardsToPrint", "0", 1}};
    for (const auto &[entry, text, count] : steps) {
        enter(entry, text);
        EXPECT_EQ(vm->getBinCardsToPrint(), count) << entry << ' ' << text;
    }
    enter("txtBinCardsToPrint", "9x");
    EXPECT_EQ(alert().message, "Please enter a whole number from 1 to 9, not 9x");
    EXPECT_EQ(vm->getBinCardsToPrint(), 1);
}

TEST_F(BinCards, FinishedLotsAreClearedFromBothTabs)
{
    grantAndGoOn({{"2982", 5}, {"2983", 2}});
    print("B2", 2);
    print("B1", 1);
    tap("btnRemoveFinished");
    EXPECT_EQ(notice(), QString("List cleared."));
    EXPECT_EQ(stored(), QStringList{"2982/B1 next 42, 1 1 5"});
    EXPECT_FALSE(shows("B3") || vm->getSelectedBinLotProductionAreaToPrint());
    tap("btnBackToSetup");
    EXPECT_EQ(rows("dataGrid").mid(1, 2),
        (QStringList{"2982 | B1 | HW | CK | 41 | 5 | 4 | 0", "2983 | B2,B3 | HW | CK | 2 | 0 | 0 | 0"}));
}

TEST_F(BinCards, YesterdaysRangesGoWithTheFirstListOfTheDayThatComes)
{
    grantAndGoOn({{"2981", 5}, {"2982", 5}});
    Rows<GrowerBinPrint>()
        .where(&GrowerBinPrint::BinLotCode, "2981")
        .set(&GrowerBinPrint::DateRequested, DateTime::today().addDays(-1));

    const QList<std::tuple<const char *, Fault, QString>> mishaps{
        {"/api/v4/InfieldBinCardPrinting/GetInfieldBinCardPrintingMasterdata", Fault::answer(500),
            "Initializing screen"},
        {growersPath, Fault::answer(200, R"({"result":true})"), "Initializing screen"},
        {growersPath, Fault::answer(200, R"({"errorMessage":"Season closed"})"), "Error"}};
    for (const auto &[path, fault, title] : mishaps) {
        device.packhouse.order(path, fault);
        restart();
        EXPECT_EQ(alert().title, title);
        tap("btnToPrintTab");
        print("2981", 1);
    }
    EXPECT_EQ(printer->labels.size(), 3);

    restart();
    EXPECT_EQ(stored(), QStringList{"2982/B1 next 41, 0 0 5"});
}

TEST_F(BinCards, TheChoicesFollowEachOtherAndAreRemembered)
{
    EXPECT_EQ(vm->getGrowers(), (QStringList{"G101", "G102"}));
    chooseGrower();
    choose("cboGrower", "G102");
    EXPECT_FALSE(shows("A1"));
    EXPECT_TRUE(rows("dataGrid").isEmpty()) << "the lots of the grower before";
    choose("cboMaturityAreas", "B1");
    EXPECT_EQ(rows("dataGrid"), QStringList{"2985 | R1 | HW | CK | 120 | 0 | 0 | 0"});
    request({{"2985", 1}});
    tap("btnToPrintTab");
    choose("cboPickGang", "G2");
    choose("cboProduce", "APPL");
    EXPECT_FALSE(vm->getSelectedPickingGang());
    choose("cboPickGang", "A2");
    choose("cboPHs", "Hillside Packhouse");

    Services::all().erase(typeid(IBTPrintService));
    restart();
    EXPECT_TRUE(shows("APPL") && shows("Hillside Packhouse") && shows("Select a printer"));
    EXPECT_EQ(vm->getBinCardPrinters(), QStringList{"No Printer"});
}

namespace
{
struct FaultyGrant : BinCards {
    FaultyGrant() { chooseGrower(); }

    void job() { request({{"2981", 5}, {"2982", 5}}); }
    void check(const Mishap &mishap)
    {
        EXPECT_EQ(told.size(), 1);
        const qsizetype before = device.packhouse.requests(grantPath).size() - 1;
        EXPECT_EQ(stored().size(), before);
        request({});
        const int skipped = mishap.wasStored ? 5 : 0;
        EXPECT_EQ(stored(),
            (QStringList{QString("2981/  next %1, 0 0 5").arg(1 + (before == 0 ? skipped : 0)),
                QString("2982/B1 next %1, 0 0 5").arg(41 + (before == 1 ? skipped : 0))}));
    }
};

/// A day in the orchard on which anything may happen.
struct RandomCards : BinCards {
    QRandomGenerator random{printedSeed()};
    /// The bin numbers of each lot's newest range that aren't printed yet, from the packhouse's own counter.
    QMap<QString, QStringList> left;
    QStringList expected;
    bool isOnLine = true;

    QString anyLot() { return QString::number(2981 + random.bounded(3)); }

    void grant()
    {
        const QString lot = anyLot();
        const int cards = 1 + random.bounded(8);
        if (vm->getCurrentTabPage() == vm->PrintTab)
            tap("btnBackToSetup");
        if (vm->getBinLots().isEmpty())
            chooseGrower();
        request({{lot, cards}});
        const auto data = device.packhouse.data();
        const int issued
            = findIn(data->own<practice::BinCardLots>().lots, &practice::BinCardLots::Lot::code, lot)->issued;
        left[lot].clear();
        for (int card = issued - cards + 1; card <= issued; ++card)
            left[lot] << lot + QString::number(110000 + card);
    }
    void printSome()
    {
        if (vm->getCurrentTabPage() == vm->SetupTab)
            tap("btnToPrintTab");
        const QString lot = left.keys().at(random.bounded(left.size()));
        const int cards = 1 + random.bounded(3);
        const bool jams = random.bounded(4) == 0;
        printer->trouble = jams ? [] { return QString("Jammed"); } : std::function<QString()>();
        print(lot == "2983" && random.bounded(2) ? "B3" : lot, cards);
        const bool isSent = cards <= left[lot].size();
        EXPECT_EQ(alerts().isEmpty(), isSent && !jams);
        if (!isSent)
            return;
        expected << left[lot].first(jams ? cards / 2 : cards);
        left[lot].remove(0, cards);
    }
    void step()
    {
        const int choice = left.isEmpty() ? 0 : random.bounded(10);
        if (choice < 3 && isOnLine) {
            grant();
        } else if (choice < 8) {
            printSome();
        } else {
            isOnLine = random.bounded(3) > 0;
            restart(isOnLine ? DeviceState::Internet : DeviceState::None);
            alerts();
        }
    }
    void check()
    {
        ASSERT_EQ(printer->binNumbers(), expected);
        QMap<QString, int> printed;
        const QList<GrowerBinPrint> ranges = Rows<GrowerBinPrint>().list();
        for (const GrowerBinPrint &range : ranges)
            printed[range.BinLotCode] += range.CardsPrinted;
        for (const GrowerBinPrint &range : ranges) {
            ASSERT_EQ(range.CardsPrintedByBinLot, printed[range.BinLotCode]);
            ASSERT_EQ(range.CardsPrintedByBinLot + left[range.BinLotCode].size(), range.CardsRequested);
        }
    }
};
}

TEST(BinCardFaults, AGrantWhoseAnswerIsLostIsNeverPrintedFrom)
{
    withEachFault<FaultyGrant>();
}

TEST(BinCardFaults, NoNumberIsPrintedTwiceOrOutsideAGrantedRange)
{
    for (int round = 0; round < (isThorough() ? 20 : 1); ++round) {
        RoundOf<RandomCards> day;
        for (int step = 0; step < 40 && !HasFailure(); ++step) {
            day.step();
            day.check();
        }
        EXPECT_EQ(day.printer->binNumbers().removeDuplicates(), 0);
        EXPECT_FALSE(day.expected.isEmpty());
    }
}
