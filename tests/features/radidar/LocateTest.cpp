#include "RadidarYard.h"

#include "database/Rows.h"
#include "database/tables/LocationTransaction.h"
#include "locations/SavingLabel.h"
#include "packhouse/areas/ItemLocation.h"
#include "server/BOTaskAutoProcess.h"
#include "support/Kills.h"

#include <QScopedValueRollback>

using namespace std::chrono_literals;

namespace
{
struct BinLocate : RadidarYard {
    BinLocate() { open(Tile::RadIdarBinLocation); }

    static int waiting() { return Rows<LocationTransaction>().count(); }
    QString placeOf(const QString &bin) { return book().bin(bin).place.inWords(); }
    QStringList moves()
    {
        QStringList bins;
        const auto data = device.packhouse.data();
        for (const auto &move : data->own<practice::LocationBook>().moves)
            bins << move.item;
        return bins;
    }
};

/// Each job puts a bin of its own away, without a network.
struct KilledLocating : BinLocate {
    KilledLocating() { scanAll({"R-S30", "W-A", "C-5"}); }

    static QString binOf(int job) { return QString::number(30'100'000 + job); }
    static void stock(Packhouse &packhouse, int jobs)
    {
        for (int job = 1; job <= jobs; ++job)
            packhouse.data()->own<practice::RadidarBook>().bins.append({binOf(job)});
    }
    void job(int number)
    {
        setOnline(false);
        Dialogs::instance().dismissNotices();
        scan(binOf(number));
        hurry([&] { scan("L2"); });
        waitUntil([&] { return !notice().isNull(); }, "the toast");
    }
    /// What the task timer does.
    bool catchUp()
    {
        setOnline(true);
        launch(nullptr, &BOTaskAutoProcess::ProcessBatchedTransactionsAsync);
        settle();
        alerts();
        return waiting() == 0;
    }
    static void check(Packhouse &packhouse, const KilledJobs &jobs)
    {
        const auto data = packhouse.data();
        const auto &moves = data->own<practice::LocationBook>().moves;
        for (const int job : jobs.done) {
            EXPECT_EQ(std::ranges::count(moves, binOf(job), &practice::LocationBook::Move::item), 1) << job;
            EXPECT_EQ(data->own<practice::RadidarBook>().bin(binOf(job)).place.inWords(), "S30-A-5-2");
        }
    }
};
}

TEST_F(BinLocate, EachPartOfThePlaceIsCheckedAndNothingIsSavedUntilAllAreRight)
{
    const QString range = "Specified Column falls outside of the allowable range: 1 to 12.";
    const std::pair<const char *, QString> steps[] = {
        {"", {}},
        {" ", {}},
        {"X1", {}},
        {"30000004", "Bin is empty or not In Store anymore"},
        {"W-A", "Cannot find Room  in the masterdata."},
        {"R-NONE", "Cannot find Room NONE in the masterdata."},
        {" r-s30", {}},
        {"C-1", "Please specify a valid Room or Row again."},
        {"W-Z", "Cannot find Row Z in the masterdata for room S30."},
        {"W-B", {}},
        {"L1", "Column cannot be empty."},
        {"C-4", {}},
        {"C-13", range},
        {"C-4", {}},
        {"C-X", range},
        {"L1", "Column cannot be empty."}, // nor is it the one before
        {"C-12", {}},
        {"L", "The Room requires a Level when locating Bins."},
        {"L4", "Entered Level falls outside of the valid range specified for the Room."},
        {"L1", "Invalid BinNumber scanned"},
        {"30000001", {}},
        {"R-P1", {}},
        {"C-1", "Please specify a valid Room or Row again."}, // row and column were of the other room
        {"W-B", {}},
        {"C-1", {}},
        {"L1", "The Room does not require a Level when locating Bins."},
        {"R-DOCK", {}},
        {"W-B", "Cannot find Row B in the masterdata for room DOCK."},
    };
    for (const auto &[code, refusal] : steps) {
        scanRaw(code);
        EXPECT_EQ(alerts().value(0).message.section('\n', 0, 0), refusal) << code;
    }
    EXPECT_EQ(item("tileKpins")->property("value"), "3011, 3012");
    EXPECT_EQ(text("txtLevel"), "");
    EXPECT_EQ(moves().size() + waiting(), 0);
}

TEST_F(BinLocate, ALevelScannedDuringTheLookUpBooksThatBinAndThePlaceStays)
{
    enter("txtRoom", "s30");
    enter("txtRow", "W-B");
    enter("txtColumn", "3");
    device.packhouse.order(radidar("BinOrSleeveDetail"), Fault::slow(10ms));
    hurry([&] { scanAll({"30000001", "L2", "30000005", "L3"}); });
    settle();
    EXPECT_EQ(notice(), "Location transaction successfully saved.");
    EXPECT_EQ(placeOf("30000001") + ' ' + placeOf("30000005"), "S30-B-3-2 S30-B-3-3");
    EXPECT_EQ(text("txtScanItem"), "");

    Settings::setClearDataOnPalletScan(false);
    scanAll({"30000003", "L1"});
    EXPECT_EQ(text("txtScanItem"), "30000003");
    for (const char *before : {"L3", "30000005"}) { // one that is put away, and one that waits for its level
        scan(before);
        EXPECT_TRUE(isUnused("3000000")); // the next bin, misread
        scan("L2");
        EXPECT_EQ(alert("No").message, "Go on with bin " + text("txtScanItem") + "?\n\n3000000 was not used.");
    }
    EXPECT_EQ(placeOf("30000003") + ' ' + placeOf("30000005"), "S30-B-3-3 S30-B-3-3");
}

TEST_F(BinLocate, ALevelBehindANumberWithADigitMissingGoesToTheBinBeforeOnlyWhenTheOperatorSaysSo)
{
    scanAll({"R-S30", "W-B", "C-3", "30000001"});
    type("txtScanItem", "3000005");
    scan("L2");
    EXPECT_EQ(alert("No").message, "Go on with bin 30000001?\n\n3000005 was not used.");
    type("txtScanItem", "3000005");
    scanAll({"30000005", "L2"}); // its label can be read after all
    EXPECT_EQ(moves(), QStringList("30000005"));
}

TEST_F(BinLocate, ReturnInTheEmptyLevelSavesWhereARoomHasNone)
{
    scanAll({"30000001", "R-P1", "W-B", "C-1"});
    enter("txtLevel", "");
    EXPECT_EQ(placeOf("30000001"), "P1-B-1");
}

TEST_F(BinLocate, ALevelThatIsReadTwiceSavesOnce)
{
    const QScopedValueRollback moment(SavingLabel::Moment, 60'000ms);
    scanAll({"R-S30", "W-B", "C-3"});
    for (const bool isCleared : {true, false}) {
        Settings::setClearDataOnPalletScan(isCleared);
        scanAll({"30000001", "L2", "L2"});
        EXPECT_EQ(notice(), "Location transaction successfully saved.");
    }
    enter("txtColumn", "4");
    scan("L2"); // for another place
    EXPECT_EQ(moves(), QStringList({"30000001", "30000001", "30000001"}));
    EXPECT_EQ(placeOf("30000001"), "S30-B-4-2");
}

TEST_F(BinLocate, APlaceTypedBeforeTheNextNumberIsThatOfTheBinBefore)
{
    const auto typePlace = [this](const char *column, const char *level) {
        for (const auto &[entry, part] :
            {std::pair("txtRoom", "S30"), {"txtRow", "B"}, {"txtColumn", column}, {"txtLevel", level}})
            type(entry, part);
    };
    for (const bool isScanned : {true, false}) {
        isScanned ? scan("30000001") : type("txtScanItem", "30000001");
        typePlace(isScanned ? "4" : "5", "2");
        type("txtScanItem", "30000005");
        scan("L3");
        EXPECT_EQ(
            placeOf("30000001") + ' ' + placeOf("30000005"), isScanned ? "S30-B-4-2 S30-B-4-3" : "S30-B-5-2 S30-B-5-3");
    }
    typePlace("8", "1"); // before any number
    type("txtScanItem", "30000001");
    scan("30000005");
    EXPECT_EQ(placeOf("30000001"), "S30-B-8-1");

    scan("30000001");
    typePlace("6", "1");
    type("txtScanItem", "30000005");
    type("txtColumn", "7"); // so all of it is this one's
    scan("30000003");
    EXPECT_TRUE(shows("Not saved: 30000001"));
    EXPECT_EQ(placeOf("30000001") + ' ' + placeOf("30000005"), "S30-B-8-1 S30-B-7-1");
    EXPECT_EQ(alerts(), QList<Told>());
}

TEST_F(BinLocate, ABinWhoseLevelWasMissedIsNamed)
{
    scanAll({"30000001", "R-S30", "W-B", "C-3", "30000005"});
    EXPECT_EQ(notice(), "Not saved: 30000001");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: the place of 30000005.");
    scan("L2");
    for (const bool isCleared : {true, false}) {
        Settings::setClearDataOnPalletScan(isCleared);
        scanAll({"30000001", "L1"});
        Dialogs::instance().dismissNotices();
        scanAll({"C-4", "30000003"}); // the next one's place
        EXPECT_EQ(notice(), QString());
        scan("L1");
    }
    scan("30000005"); // the place only stands there from the last save
    back();
    EXPECT_EQ(alerts(), QList<Told>());
}

TEST_F(BinLocate, ABinThatIsTypedWithoutReturnIsLookedUpBeforeItIsSaved)
{
    scanAll({"R-S30", "W-A", "C-5", "30000001"});
    type("txtScanItem", "39999999");
    scan("L1");
    EXPECT_EQ(alert().title, "Invalid Bin");
    EXPECT_EQ(readErrorPage(*this), "There is no bin or sleeve 39999999");
    type("txtScanItem", "30000005");
    scan("L1");
    EXPECT_EQ(moves(), QStringList{"30000005"});
}

TEST_F(BinLocate, OnlyABinThatPassedItsEntryIsSaved)
{
    const auto levelIsRefused = [&] {
        scan("L1");
        return alert().message == "Invalid BinNumber scanned";
    };
    scanAll({"R-S30", "W-A", "C-5", "30000001", "39999999"});
    EXPECT_EQ(alert().title, "Invalid Bin");
    EXPECT_EQ(readErrorPage(*this), "There is no bin or sleeve 39999999");
    EXPECT_TRUE(levelIsRefused());

    scan("30000001");
    device.packhouse.order(radidar("BinOrSleeveDetail"), Fault::answer(500));
    scan("30000005");
    EXPECT_EQ(alert().title, "Error");
    EXPECT_TRUE(levelIsRefused());

    enter("txtScanItem", "3000000101");
    EXPECT_EQ(alert().message, "Bin Number must be 8 characters");
    EXPECT_EQ(moves().size() + waiting(), 0);
}

TEST_F(BinLocate, TheNextBinIsPutAwayUnderTheErrorPageOfAnUnknownOne)
{
    scanAll({"R-S30", "W-A", "C-5", "39999999"});
    EXPECT_EQ(alert().title, "Invalid Bin");
    scanAll({"30000001", "L2"});
    EXPECT_EQ(readErrorPage(*this), "There is no bin or sleeve 39999999");
    EXPECT_EQ(placeOf("30000001"), "S30-A-5-2");
}

TEST_F(BinLocate, WithoutANetworkTheBinWaitsOnTheDeviceAndArrivesOnce)
{
    setOnline(false);
    scanAll({"30000002", "R-S30", "W-A", "C-5", "L2"});
    EXPECT_EQ(requests("BinOrSleeveDetail").size(), 0);
    EXPECT_EQ(text("lblBatchAll"), "1");

    setOnline(true);
    device.packhouse.order(radidar("LocateBins"), Fault::storedThenHangUp());
    for (int run = 0; run < 2; ++run)
        finished(BOTaskAutoProcess::ProcessBatchedTransactionsAsync());
    settle();
    EXPECT_EQ(moves(), QStringList{"30000002"});
    EXPECT_EQ(text("lblBatchAll"), "0");
}

TEST_F(BinLocate, AMoveThatCannotBeStoredIsNotCalledSavedAndAsksForTheRowAgain)
{
    scanAll({"30000001", "R-S30", "W-A", "C-5"});
    Database::DropTable<LocationTransaction>();
    scan("L2");
    EXPECT_EQ(alert().title, "Error");
    EXPECT_EQ(notice(), QString());
    Database::CreateMasterdataTable<LocationTransaction>();
    scan("L2");
    EXPECT_EQ(alert().title, "Invalid Room or Row");
    scanAll({"W-A", "L2"});
    EXPECT_EQ(placeOf("30000001"), "S30-A-5-2");
}

TEST_F(RadidarYard, AFailedDownloadOfRoomsIsTriedAgainWhenThePageAppearsAgain)
{
    device.packhouse.data()->addRoom({"N30"});
    device.packhouse.order("/api/v4/MasterdataLocations", Fault::answer(500));
    open(Tile::RadIdarBinLocation);
    EXPECT_EQ(alert().title, "Initializing screen");
    scan("R-N30");
    EXPECT_EQ(alert().title, "Invalid Room");
    scan("39999999");
    alert();
    readErrorPage(*this);
    scan("R-N30");
    EXPECT_EQ(text("txtRoom"), "N30");
}

TEST(RadidarKills, ABinWhoseToastWasSeenArrivesOnce)
{
    withKills<KilledLocating>({.faultyPaths = {radidar("LocateBins")}});
}
