#include "features/bintip/BinTipViewModel.h"
#include "packhouse/areas/bins/FieldBins.h"
#include "support/EachFault.h"
#include "support/ErrorPages.h"

#include <QQuickItem>

using namespace std::chrono_literals;
using practice::BinTips;

namespace
{
QString pathOf(const char *operation)
{
    return QString("/api/v4/BinTip/") + operation;
}

Told alreadyTipped(const QString &bin)
{
    return {"Bin Already Tipped", "Bin " + bin + " has already been Tipped, do you wish to UnTip?"};
}

struct BinTipPage : ScreenTest<BinTipViewModel> {
    BinTipPage()
    {
        Settings::setBinTipType(BinTipViewModel::eTipWithoutWeights);
        Settings::setStickyProductionFacility("HARB");
        Settings::setStickyGraderID(1);
        shell.resize({1280, 800});
    }

    void begin(const QString &packrun)
    {
        tap("btnPackruns");
        choose("cmbPackrun", packrun);
    }
    QStringList listed()
    {
        QStringList bins = rows("gridBins");
        for (QString &bin : bins)
            bin = bin.section(" | ", 0, 0);
        return bins;
    }
    /// Expected, tipped and to tip.
    QString counts()
    {
        QStringList texts;
        for (const char *name : {"lblExpected", "lblTipped", "lblToTip"})
            texts << item(name)->property("text").toString();
        return texts.join('|');
    }
    /// The bins of a lot in one of the two books, in the order of their booking.
    QStringList booked(const QString &lot, QList<BinTips::Tip> BinTips::*book = &BinTips::tipped)
    {
        QStringList bins;
        const auto data = device.packhouse.data();
        for (const BinTips::Tip &tip : data->own<BinTips>().*book)
            if (tip.bin.startsWith(lot))
                bins << tip.bin;
        return bins;
    }
    practice::Request last(const char *operation) { return device.packhouse.requests(pathOf(operation)).constLast(); }
};

struct BinTip : BinTipPage {
    BinTip() { open(PermissionTypeEnum::BinTip); }
};
}

TEST_F(BinTip, TipsAndUntipsFromTheFirstBinOfAPackrun)
{
    picture("BinTip-empty");
    scan("2911000001");
    begin("29111");
    EXPECT_EQ(counts(), QString("7|0|7")) << "a scan before the first packrun is ignored";
    for (const QString &detail : {QString("2911"), QString("G101/A1"), QString("Fernbank Orchard"), QString("Batch A"),
             practice::inDays(-3).toString("dd/MM/yyyy")})
        EXPECT_TRUE(shows(detail)) << detail.toStdString();

    enter("txtBinNumber", "2911000001");
    scan("2911000002");
    scan("2911000003");
    EXPECT_EQ(last("TipBin").query,
        "binNumber=2911000003&graderID=1&packrunID=2911&packScheduleID=3411&batchID=29111&siteID=1"
        "&nonMatchingLot=false&skipMatchingLot=false&grossWeight=0&tareWeight=0&fruitWeight=0");
    EXPECT_EQ(last("TipBin").body, "\"anna\"");
    EXPECT_EQ(counts(), QString("7|3|4"));
    picture("BinTip");

    swipe("gridBins", "2911000002", "Untip Bin");
    scan("2911000001");
    EXPECT_EQ(alert("Yes"), alreadyTipped("2911000001")) << "the swipe before has left no mark";
    EXPECT_EQ(last("UnTipBin").query, "binNumber=2911000001&packrunID=2911&packScheduleID=3411");
    EXPECT_EQ(listed(), QStringList{"2911000003"});
    EXPECT_EQ(booked("2911"), listed());
    EXPECT_EQ(counts(), QString("7|1|6"));
    EXPECT_TRUE(booked("2911", &BinTips::scanned).isEmpty());
}

TEST_F(BinTip, OnlyScansWhereAnotherSystemTips)
{
    Settings::setBinTipType(BinTipViewModel::eScanOnly);
    begin("29111");
    scan("2911000001");
    scan("2911000002");
    EXPECT_EQ(last("ScanBin").query,
        "binNumber=2911000002&graderID=1&packrunID=2911&packScheduleID=3411&batchID=29111&siteID=1");
    swipe("gridBins", "2911000001", "Untip Bin");
    EXPECT_EQ(booked("2911", &BinTips::scanned), QStringList{"2911000002"});
    EXPECT_TRUE(booked("2911").isEmpty());

    Settings::setBinTipType(BinTipViewModel::eTipWithWeights);
    begin("29111");
    EXPECT_EQ(listed(), QStringList{"2911000002"});
    scan("2911000003");
    EXPECT_EQ(readErrorPage(*this), QString("Tipping with weights is not available."));
    EXPECT_EQ(booked("2911", &BinTips::scanned) + booked("2911"), listed());
}

TEST_F(BinTip, ABinTypedWithoutReturnIsTippedAlsoWhenAnotherIsUntippedMeanwhile)
{
    begin("29111");
    scan("2911000001");
    type("txtBinNumber", "2911000003");
    swipe("gridBins", "2911000001", "Untip Bin");
    scan("2911000002");
    EXPECT_EQ(booked("2911"), (QStringList{"2911000003", "2911000002"}));
}

TEST_F(BinTip, ABatchGoesOnlyWithItsOwnPackrun)
{
    begin("29111");
    choose("cmbPackrun", "29121");
    scan("2912000003");
    EXPECT_EQ(last("TipBin")["batchID"], QString("-1"));
    choose("cmbBatch", "Batch B");
    scan("2912000004");
    EXPECT_TRUE(rows("gridBins").first().startsWith("2912000004 | B | "));
    EXPECT_EQ(counts(), QString("7|4|3"));

    tap("cmbPackrun");
    EXPECT_TRUE(shows(practice::inDays(-3).toString("dd/MM/yyyy") + " 01:30 PM"));
    tap("29131");
    scan("2913000002");
    EXPECT_EQ(last("TipBin")["batchID"], QString("-1"));
    EXPECT_EQ(listed(), (QStringList{"2913000002", "2913000001"}));
}

TEST_F(BinTip, RefusalsLeaveTheListAsItIs)
{
    begin("29121");
    const QStringList before = listed();
    const QList<std::pair<QString, QString>> refused{
        {"9999000001", "Bin 9999000001 does not exist."}, {"2911000001", "Bin 2911000001 is not of bin lot 2912."}};
    for (const auto &[bin, why] : refused) {
        scan(bin);
        EXPECT_EQ(readErrorPage(*this), why);
    }

    device.packhouse.order(pathOf("UnTipBin"), Fault::answer(200, "{}"));
    swipe("gridBins", "2912000001", "Untip Bin");
    EXPECT_EQ(readErrorPage(*this), QString("The server did not confirm this."));
    device.packhouse.order(pathOf("TipBin"), Fault::answer(200, R"({"result":true})"));
    scan("2912000003");
    EXPECT_FALSE(readErrorPage(*this).isEmpty()) << "an answer without the list";
    device.packhouse.order(pathOf("TipBin"), Fault::answer(500));
    enter("txtBinNumber", "2912000004");
    EXPECT_TRUE(shows("Scanned: 2912000004")) << "which one has failed";
    readErrorPage(*this);
    EXPECT_EQ(listed(), before);
    EXPECT_EQ(counts(), QString("7|2|5"));
}

TEST_F(BinTip, ARefusalIsToldBeforeTheListIsReadAgain)
{
    begin("29121");
    const auto readings = [&] { return device.packhouse.requests(pathOf("GetBinsTippedForPackrun")).size(); };
    QObject::connect(vm, &BaseViewModel::OnError, vm, [&, before = readings()] { EXPECT_EQ(readings(), before); });
    scan("9999000001");
    EXPECT_FALSE(readErrorPage(*this).isEmpty());
}

TEST_F(BinTip, TheListTellsWhatWasDoneWhenTheAnswerIsLost)
{
    begin("29121");
    device.packhouse.order(pathOf("UnTipBin"), Fault::storedThenHangUp());
    swipe("gridBins", "2912000001", "Untip Bin");
    EXPECT_FALSE(readErrorPage(*this).isEmpty());
    EXPECT_EQ(counts(), QString("7|1|6"));
    device.packhouse.order(pathOf("TipBin"), Fault::storedThenHangUp());
    scan("2912000001");
    EXPECT_FALSE(readErrorPage(*this).isEmpty());
    EXPECT_EQ(counts(), QString("7|2|5"));
    EXPECT_EQ(booked("2912").size(), 2);

    device.packhouse.data()->own<BinTips>().tipped.clear(); // by another device
    scan("2912000001");
    alert("Yes");
    EXPECT_FALSE(readErrorPage(*this).isEmpty());
    scan("2912000001");
    EXPECT_EQ(booked("2912"), QStringList("2912000001"));

    device.packhouse.data()->own<BinTips>().tipped << BinTips::Tip{"2912000005", 2912};
    scan("2912000005");
    EXPECT_FALSE(readErrorPage(*this).isEmpty());
    EXPECT_EQ(listed(), (QStringList{"2912000005", "2912000001"}));
}

TEST_F(BinTip, WhoDeclinesOrLeavesTheQuestionNeitherTipsNorUntips)
{
    begin("29121");
    scan("2912000001");
    EXPECT_EQ(alert("No"), alreadyTipped("2912000001"));
    scan("2912000001");
    EXPECT_EQ(leaveQuestion(), alreadyTipped("2912000001"));
    scan("2912000001");
    Navigator::instance().closeAll(); // as a log-out does
    settle();
    EXPECT_TRUE(device.packhouse.requests(pathOf("TipBin")).isEmpty());
    EXPECT_TRUE(device.packhouse.requests(pathOf("UnTipBin")).isEmpty());
}

TEST_F(BinTip, ScansUnderAnAlertWaitTheirTurn)
{
    begin("29111");
    EXPECT_TRUE(isUnused("291100001"));
    scan("2911000002");
    scan("2911000002");
    scan("2911000003");
    EXPECT_EQ(alert("Yes"), alreadyTipped("2911000002"));
    EXPECT_EQ(booked("2911"), QStringList{"2911000003"});
}

TEST_F(BinTip, ARefusedBinDoesNotCostTheScansAfterIt)
{
    begin("29111");
    for (const char *bin : {"9999000001", "2911000001", "9999000002", "2911000002"})
        scan(bin);
    EXPECT_EQ(notice(), "Bin 2911000002 has been tipped.") << "the list is out of sight";
    EXPECT_EQ(readErrorPage(*this), QString("Bin 9999000002 does not exist."));
    EXPECT_EQ(readErrorPage(*this), QString("Bin 9999000001 does not exist."));
    EXPECT_EQ(listed(), (QStringList{"2911000002", "2911000001"}));
}

TEST_F(BinTip, ThirtyBinsWithoutAPauseAreTippedInOrderAndOnce)
{
    QStringList bins;
    for (int card = 101; card <= 130; ++card) {
        bins << "2911000" + QString::number(card);
        device.packhouse.data()->fieldBins << practice::FieldBin{.number = bins.last(), .lot = 2911};
        device.packhouse.order(pathOf("TipBin"), Fault::slow(1ms));
    }
    device.packhouse.order(pathOf("GetBinsTippedForPackrun"), Fault::slow(5ms));
    tap("btnPackruns");
    hurry([&] {
        choose("cmbPackrun", "29111");
        for (const QString &bin : std::as_const(bins))
            scan(bin);
    });
    settle();
    EXPECT_EQ(booked("2911"), bins);
    EXPECT_EQ(device.packhouse.requests(pathOf("TipBin")).size(), 30);
    EXPECT_EQ(counts(), QString("7|30|-23"));
}

TEST_F(BinTip, AScanStaysWithItsPackrunAndItsAnswerOffTheNext)
{
    begin("29111");
    enter("txtBinNumber", "1");
    scan("2911000001");
    vm->setSelectedPackrun(vm->getPackruns()[2]);
    QStringList everListed;
    QObject::connect(&vm->getTippedBins(), &ObservableListModel::countChanged, &vm->getTippedBins(), [&] {
        for (const wire::TippedBin &bin : vm->getTippedBins())
            everListed << bin.PalletNumber;
    });
    alert();
    EXPECT_EQ(booked("2911"), QStringList{"2911000001"});
    EXPECT_EQ(everListed, QStringList{"2913000001"});
}

TEST_F(BinTip, AFailedLoadLeavesNothingOfThePackrunBefore)
{
    begin("29121");
    device.packhouse.order(pathOf("GetBinsTippedForPackrun"), Fault::answer(200, R"({"errorMessage":"Closed"})"));
    choose("cmbPackrun", "29111");
    EXPECT_EQ(readErrorPage(*this), QString("Closed"));
    EXPECT_TRUE(listed().isEmpty());
    EXPECT_EQ(counts(), QString("7||"));
    scan("2911000001");
    EXPECT_EQ(counts(), QString("7|1|6"));

    device.packhouse.order(pathOf("GetPackrunBatches"), Fault::answer(500));
    tap("btnPackruns");
    EXPECT_FALSE(readErrorPage(*this).isEmpty());
    EXPECT_EQ(counts(), QString("||"));
    EXPECT_FALSE(shows("Batch A") || shows("2911"));
    scan("2911000002");
    EXPECT_EQ(readErrorPage(*this), QString("Please select Packrun first!"));
}

TEST_F(BinTip, AnotherSiteNeedsItsOwnGrader)
{
    begin("29111");
    choose("cboSite", "Hillside Packhouse");
    EXPECT_FALSE(shows("29111")) << "a packrun of the other grader";
    EXPECT_EQ(Settings::StickyProductionFacility(), QString("HILL"));
    scan("2911000001");
    EXPECT_EQ(readErrorPage(*this), QString("Please select Grader first!"));
    tapTwice("btnPackruns");
    EXPECT_EQ(alert(), (Told{"Bin Tip", "Please select Grader first!"}));

    choose("cmbGrader", "Grader of Hillside Packhouse");
    begin("29211");
    scan("2921000001");
    EXPECT_EQ(booked("2921"), QStringList{"2921000001"});
}

TEST_F(BinTip, AHandheldShowsEachBinThatIsTipped)
{
    shell.resize({480, 800});
    tap("cmbPackrun");
    EXPECT_TRUE(shows("Tap \"...\" for the packruns"));
    begin("29121");
    EXPECT_FALSE(shows("gridBins")) << "the batch isn't chosen yet";
    scan("2912000003");
    EXPECT_TRUE(shows("gridBins"));
    choose("segPanels", "Packrun");
    scan("2912000004");
    EXPECT_EQ(rows("gridBins").size(), 4);
    picture("BinTip-handheld");

    type("txtBinNumber", "2912000005"); // whose label can't be read
    scan("2912000006");
    EXPECT_EQ(rows("gridBins").size(), 6);
}

TEST_F(BinTip, AHandheldTurnsToTheBinsOnceThereIsNothingLeftToChoose)
{
    shell.resize({480, 800});
    scan("2912000003"); // without a packrun it isn't tipped, which the operator hears
    EXPECT_EQ(sounds.size(), 1);
    begin("29121");
    choose("cmbBatch", "Batch A");
    scan("2912000003");
    EXPECT_EQ(counts(), QString("7|3|4"));
    swipe("gridBins", "2912000001", "Untip Bin");
    EXPECT_EQ(listed(), (QStringList{"2912000003", "2912000002"}));
}

TEST_F(BinTip, TheWeightsPopupChoosesTheBinTypeAtOnce)
{
    vm->ShowWeightsDialog();
    choose("cmbBinType", "Plastic bin");
    picture("BinWeights");
    tap("btnCancel");
    EXPECT_TRUE(shows("Available Orders"));
    back();
    EXPECT_FALSE(vm->getIsWeightsDialogOpen());
    EXPECT_EQ(vm->getSelectedBinType()->PalletTypeCode, QString("PLAS"));
}

TEST_F(BinTipPage, OpensWithTheMarketersGroupAndWithoutASiteOnANewDevice)
{
    Settings::setStickyCoolstoreIntegrationId(0);
    Settings::setStickyProductionFacility("");
    open(PermissionTypeEnum::BinTip);
    EXPECT_TRUE(shows("ZOVEVA"));
    EXPECT_FALSE(item("btnPackruns")->isEnabled());

    back();
    device.packhouse.order("/api/v4/Masterdata/MasterdataBinTip", Fault::answer(500));
    open(PermissionTypeEnum::BinTip);
    EXPECT_EQ(alert().title, QString("Bin Tip"));
    choose("cboSite", "Harbour Coolstore");
    EXPECT_TRUE(shows("Grader of Harbour Coolstore")) << "the stored lists are used";

    back();
    Settings::setDefaultProduceCode("");
    EXPECT_EQ(errorMessage(finished(errorOf(Navigator::instance().open("BinTip")))),
        QString("Please set default Produce in the Application Settings."));
}

namespace
{
template <int mode> struct FaultyTip : BinTip {
    static constexpr auto book = mode == BinTipViewModel::eScanOnly ? &BinTips::scanned : &BinTips::tipped;

    FaultyTip() { Settings::setBinTipType(mode); }

    void tipOne()
    {
        item("gridBins"); // ends the job where an error page has come
        scan("2913000002");
    }
    void untipOne() { swipe("gridBins", "2913000001", "Untip Bin"); }
    void job()
    {
        begin("29131");
        tipOne();
        untipOne();
    }
    void check(const Mishap &mishap)
    {
        EXPECT_FALSE(readErrorPage(*this).isEmpty());
        if (mishap.path.contains("/Get")) {
            EXPECT_TRUE(listed().isEmpty());
            job();
        } else {
            const bool hasUntipped = mishap.path.contains("/Un") && mishap.wasStored;
            const bool hasTipped = mishap.path.contains("/Un") || mishap.wasStored;
            EXPECT_EQ(listed().contains("2913000001"), !hasUntipped);
            EXPECT_EQ(listed().contains("2913000002"), hasTipped);
            if (!hasTipped)
                tipOne();
            if (!hasUntipped)
                untipOne();
        }
        EXPECT_EQ(booked("2913", book), QStringList{"2913000002"});
    }
};
}

TEST(BinTipFaults, EveryFailureIsToldAndTheNextTryEndsInTheSameBooks)
{
    withEachFault<FaultyTip<BinTipViewModel::eTipWithoutWeights>>();
    if (isThorough())
        withEachFault<FaultyTip<BinTipViewModel::eScanOnly>>();
}
