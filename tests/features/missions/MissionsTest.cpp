#include "core/pages/Navigator.h"
#include "features/missions/MissionRequestViewModel.h"
#include "locations/BOLocationTransaction.h"
#include "packhouse/areas/ItemLocation.h"
#include "support/EachFault.h"
#include "support/OnItsSide.h"
#include "support/Requests.h"
#include "support/Seed.h"

#include <QScopedValueRollback>

#include <atomic>
#include <random>

using namespace std::chrono_literals;

namespace
{
const QString listPath = "/api/v4/MissionRequest/MissionList";
const QString detailPath = "/api/v4/MissionRequest/MissionDetail";

Told refusal(const QString &reason)
{
    return {"Validation Failed", reason};
}

struct Missions : ScreenTest<MissionRequestViewModel> {
    Missions()
    {
        shell.resize({1280, 800});
        setPrefixes("K", "R-", "W-", "C-", "L");
        open(PermissionTypeEnum::MissionRequest);
        tap("imgRefresh");
    }

    static void setPrefixes(QString racking, QString room, QString row, QString column, QString level)
    {
        const Settings::Together together;
        Settings::setLocationRackingPrefix(racking);
        Settings::setLocationRoomPrefix(room);
        Settings::setLocationRowPrefix(row);
        Settings::setLocationColumnPrefix(column);
        Settings::setLocationLevelPrefix(level);
    }
    void work(const QString &mission) { choose("grdMission", mission); }

    /// "32000001 R32-01-B" for each move in the packhouse's book.
    QStringList moves()
    {
        QStringList texts;
        const auto data = device.packhouse.data();
        for (const auto &move : data->own<practice::LocationBook>().moves)
            texts << move.item + ' ' + move.place.inWords();
        return texts;
    }
    static int queued() { return BOLocationTransaction::GetLocationTransactionCount(); }
    /// Requested, completed and remaining, as the list has them.
    QString quantities(const QString &mission)
    {
        return rows("grdMission").filter(mission).value(0).section(" | ", -3);
    }
    /// "32000001 In Progress" for each line.
    QStringList pallets()
    {
        QStringList texts;
        for (const QString &row : rows("grdPallets"))
            texts << row.section(" | ", 0, 0) + ' ' + row.section(" | ", -1);
        return texts;
    }
};
}

TEST_F(Missions, FivePalletsAreBroughtInByRackLabelsSingleScansAndTyping)
{
    work("320001");
    EXPECT_EQ(quantities("320001"), "5 | 0 | 5");
    scanAll({"00942123456732000001", "Kr3201b"});
    scanAll({"32000002", "W-02", "C-3", "Lm"});
    EXPECT_EQ(quantities("320001"), "5 | 2 | 3");

    enter("txtPallet", "32000003");
    enter("01"); // the row's entry has the focus
    EXPECT_TRUE(isInSightOnItsSide(*this, "btnSaveLocation"));
    picture("Missions");
    enter("txtPosition", "4");
    enter("txtHeight", "t");

    enter("txtPallet", "32000004");
    scan("KR3202T"); // a label, although it falls into that entry

    choose("grdPallets", "32000005");
    type("txtRow", "02");
    type("txtHeight", "b"); // the entry shows capitals
    tapTwice("btnSaveLocation");

    EXPECT_EQ(moves(),
        QStringList({"32000001 R32-01-B", "32000002 R32-02-3-M", "32000003 R32-01-4-T", "32000004 R32-02-T",
            "32000005 R32-02-B"}));
    EXPECT_EQ(pallets().filter("Completed").size(), 5);
    EXPECT_EQ(quantities("320001"), "5 | 5 | 0");
    picture("MissionsDone");

    const QJsonValue move = device.packhouse.data()->booked("/api/v4/ItemLocation").first()["items"][0];
    EXPECT_EQ(move["materialGroupID"].toInt(), Settings::StickyCoolstoreIntegrationId());
    EXPECT_EQ(move["appUser"].toString(), "anna");
    tap("imgRefresh");
    EXPECT_EQ(quantities("320001"), QString());
    EXPECT_EQ(pallets(), QStringList());
}

TEST_F(Missions, ARoomTakesAsMuchOfAPlaceAsItHas)
{
    work("320002");
    scanAll({"32000006", "W-01"});
    work("320003");
    scan("32000008");
    tap("btnSaveLocation");
    scanAll({"32000009", "KR3201B"}); // another room than the mission's, with a depth of its own
    scanAll({"32000009", "R-f32"});
    EXPECT_EQ(moves(), QStringList({"32000006 S32-01", "32000008 F32", "32000009 R32-01-B", "32000009 F32"}));
}

TEST_F(Missions, APlaceThatWasBegunForOnePalletIsNotTheNextOnes)
{
    work("320001");
    scanAll({"32000001", "LB"});
    enter("txtPallet", "32000002");
    EXPECT_EQ(notice(), "Dropped: B");
    scan("W-02");
    EXPECT_EQ(moves(), QStringList());
    scanAll({"3200001", "32000001", "LB"}); // misread at first
    EXPECT_EQ(moves(), QStringList());
    scanAll({"32000006", "W-02", "32000002", "LT"}); // the first is on another mission
    EXPECT_EQ(alerts().size(), 1);
    EXPECT_EQ(moves(), QStringList());
    scan("W-02");
    EXPECT_EQ(moves(), QStringList{"32000002 R32-02-T"});
}

TEST_F(Missions, WhoLeavesABegunPlaceIsAsked)
{
    work("320001");
    for (const char *part : {"W-02", "C-3", "LB"}) {
        scanAll({"32000001", part});
        back();
        EXPECT_EQ(alert("Keep").message, "Not saved: the place of 32000001.") << part;
        tap("lblClear");
    }
    scanAll({"32000001", "KR3201B", "32000002"});
    back();
    EXPECT_EQ(alerts(), QList<Told>());
}

TEST_F(Missions, APlaceThatStandsTypedIsBookedWhenTheNextPalletIsTypedButNotWhenTheNumberIsCorrected)
{
    work("320001");
    scanAll({"32000001", "W-02"});
    type("txtHeight", "b");
    enter("txtPallet", "32000002");
    EXPECT_EQ(moves(), QStringList{"32000001 R32-02-B"});
    scan("KR3201B");

    scanAll({"32000005", "W-02"});
    type("txtHeight", "b");
    type("txtPallet", "");
    EXPECT_EQ(notice(), "Dropped: 02-B");
    type("txtPallet", "32000003"); // without Return
    type("txtRow", "02");
    type("txtHeight", "t");
    enter("txtPallet", "32000004");
    EXPECT_EQ(notice(), "Dropped: 02-T");
    EXPECT_EQ(moves(), QStringList({"32000001 R32-02-B", "32000002 R32-01-B"}));
}

TEST_F(Missions, ARackBehindANumberWithADigitMissingGoesToThePalletBeforeOnlyWhenTheOperatorSaysSo)
{
    work("320001");
    scan("32000001");
    type("txtPallet", "3200002");
    scan("KR3201B");
    EXPECT_EQ(alert("No").message, "Go on with pallet 32000001?\n\n3200002 was not used.");
    type("txtPallet", "3200002");
    scanAll({"32000002", "KR3201B"}); // its label can be read after all
    EXPECT_EQ(moves(), QStringList("32000002 R32-01-B"));
}

TEST_F(Missions, APlaceOfWhichSeveralPartsStandTypedIsBookedOnceAndTheNextPalletIsTaken)
{
    work("320001");
    scan("32000001");
    type("txtRow", "02");
    type("txtHeight", "b");
    scan("32000002");
    EXPECT_EQ(moves(), QStringList{"32000001 R32-02-B"});
    EXPECT_EQ(vm->getPalletNumber(), "32000002");
    type("txtRow", "01");
    type("txtHeight", "t");
    tap("btnSaveLocation");
    EXPECT_EQ(moves().last(), "32000002 R32-01-T");
}

TEST_F(Missions, AHeightTypedBehindACorrectedRowCounts)
{
    work("320001");
    scan("32000001");
    enter("txtRow", "09");
    type("txtRow", "01"); // without Return
    enter("txtHeight", "t");
    EXPECT_EQ(moves(), QStringList{"32000001 R32-01-T"});
}

TEST_F(Missions, APlaceWithoutAPalletFillsNothing)
{
    work("320001");
    for (const char *label : {"W-02", "C-5", "LB", "R-F32"})
        EXPECT_TRUE(isUnused(label)) << label;
    type("txtRow", "02");
    scan("32000001");
    EXPECT_EQ(alert(), refusal("Please enter Pallet Number first!"));
    EXPECT_EQ(notice(), "Not done: 32000001");
    scanAll({"32000001", "LB"});
    EXPECT_EQ(moves(), QStringList());
    scan("W-01");
    EXPECT_TRUE(isUnused("C-3")) << "the height has saved it";

    enter("txtRow", "01");
    EXPECT_EQ(alert(), refusal("Please enter Pallet Number first!"));
    scanAll({"32000002", "W-01"});
    type("txtPallet", "32000003"); // without Return
    scanAll({"LB", "W-02"});
    EXPECT_EQ(moves(), QStringList({"32000001 R32-01-B", "32000003 R32-02-B"}));
}

TEST_F(Missions, APlaceThatWasDeniedIsDropped)
{
    work("320001");
    scanAll({"32000001", "320000011", "KR3202B"});
    EXPECT_EQ(alert("No").message, "Go on with pallet 32000001?\n\n320000011 was not used.");
    EXPECT_EQ(notice(), "Dropped: 02-B");
    type("txtRow", "02");
    type("txtHeight", "t");
    type("txtPallet", "32000002");
    scanAll({"32000001", "C-3"});
    EXPECT_EQ(moves(), QStringList());
    scan("KR3201M");
    EXPECT_EQ(moves(), QStringList{"32000001 R32-01-3-M"});
}

TEST_F(Missions, APlaceTypedBehindAMissedLabelIsDroppedWhenTheNextNumberIsTyped)
{
    work("320001");
    scanAll({"32000001", "3200001"});
    type("txtRow", "02");
    type("txtHeight", "b");
    enter("txtPallet", "32000002");
    EXPECT_EQ(notice(), "Dropped: 02-B");
    scan("KR3201T");
    EXPECT_EQ(moves(), QStringList{"32000002 R32-01-T"});
}

TEST_F(Missions, TheLabelThatHasSavedIsNotMissedWhenItIsReadTwice)
{
    const QScopedValueRollback moment(SavingLabel::Moment, 60'000ms);
    work("320001");
    for (const auto &[pallet, label] :
        {std::pair("32000001", "KR3201B"), {"32000002", "KR3201B"}, {"32000003", "LM"}}) {
        scanAll({pallet, "W-01", label, label});
        EXPECT_EQ(notice(), "Location transaction successfully saved.") << label;
    }
    EXPECT_EQ(moves(), QStringList({"32000001 R32-01-B", "32000002 R32-01-B", "32000003 R32-01-M"}));
}

TEST_F(Missions, AMissionOfAnotherSiteSaysOnceWhyItsPalletsStay)
{
    Settings::setStickyInternalSite("HILL"); // the missions that are listed are HARB's
    work("320001");
    EXPECT_EQ(alert().message, "This mission is of site HARB.\nPlease choose that on the home page first.");
    for (const char *label : {"32000001", "KR3201B", "W-02"})
        EXPECT_TRUE(isUnused(label)) << label;
    Settings::setStickyInternalSite("HARB");
    scanAll({"32000001", "KR3201B"});
    EXPECT_EQ(moves(), QStringList{"32000001 R32-01-B"});
}

TEST_F(Missions, ARowThatTheRoomLacksIsHeardAtOnce)
{
    work("320001");
    scan("32000001");
    EXPECT_EQ(sounds.size(), 0);
    scan("KR3209B");
    EXPECT_EQ(sounds.size(), 1);
}

TEST_F(Missions, AMoveThatTheServerRefusesIsHeardAndNamed)
{
    work("320001");
    scanAll({"32000001", "KR3201A"});
    EXPECT_EQ(notice(), "The location of 32000001 was refused. There is no place R32-01-A");
    EXPECT_EQ(sounds.size(), 1);
    EXPECT_TRUE(shows("Error Count : 1"));
    picture("MissionsRefused");
    scanAll({"32000001", "KR3201B"});
    EXPECT_EQ(sounds.size(), 1);
    EXPECT_TRUE(shows("Error Count : 0"));
}

TEST_F(Missions, ARackNeedsOnlyTheLabelThatLocationsReads)
{
    work("320001");
    scanAll({"32000001", "KR32 01 B", "32000002", "KR3202_M"});
    EXPECT_EQ(moves(), QStringList({"32000001 R32-01-B", "32000002 R32-02-M"}));
    EXPECT_EQ(notice(), "Location transaction successfully saved.");
}

TEST_F(Missions, ARackLabelWaitsForThePositionWhereTheSettingsAskForOne)
{
    Settings::setBTypeRacking6CharactersColumnRequired(true);
    work("320001");
    scanAll({"32000001", "KR3201B"});
    tap("btnSaveLocation");
    EXPECT_EQ(alert(), refusal("Position is required"));
    scan("C-6");

    enter("txtPallet", "32000002");
    scanAll({"KR3202M", "C-1"});
    EXPECT_EQ(moves(), QStringList({"32000001 R32-01-6-B", "32000002 R32-02-1-M"}));
}

TEST_F(Missions, WithoutANetworkMovesWaitAndArriveOnce)
{
    work("320001");
    DeviceState::instance().setReported(DeviceState::None);
    const auto asked = device.packhouse.requests().size();
    hurry([&] { scanAll({"32000001", "KR3201B", "32000002", "KR3201M"}); });
    settle();
    EXPECT_EQ(item("lblQueued")->property("text").toInt(), 2);
    EXPECT_EQ(device.packhouse.requests().size(), asked);

    DeviceState::instance().setReported(DeviceState::Internet);
    for (const char *pallet : {"32000001", "32000002", "32000001"})
        finished(LocationMoves::send(pallet));
    work("320001");
    EXPECT_EQ(moves(), QStringList({"32000001 R32-01-B", "32000002 R32-01-M"}));
    EXPECT_EQ(pallets().filter("Completed").size(), 2);
    EXPECT_EQ(item("lblQueued")->property("text").toInt(), 0);
}

TEST_F(Missions, ARoomThatWasScannedForOnePalletIsNotTheNextOnesAlsoOffline)
{
    work("320001");
    DeviceState::instance().setReported(DeviceState::None);
    scanAll({"32000001", "R-F32", "32000002", "W-01", "LB"});
    DeviceState::instance().setReported(DeviceState::Internet);
    for (const char *pallet : {"32000001", "32000002"})
        finished(LocationMoves::send(pallet));
    EXPECT_EQ(moves(), QStringList({"32000001 F32", "32000002 R32-01-B"}));
}

TEST_F(Missions, SaveCountsForEachPalletThatIsScannedWhileTheServerIsSilent)
{
    work("320003");
    device.packhouse.order("/api/v4/ItemLocation", Fault::silence());
    hurry([&] {
        scan("32000008");
        tap("btnSaveLocation");
        waitUntil([&] { return !device.packhouse.requests("/api/v4/ItemLocation").isEmpty(); });
        scan("32000009");
        tapTwice("btnSaveLocation");
    });
    timeOutRequests();
    settle();
    EXPECT_EQ(moves().filter("32000009"), QStringList{"32000009 F32"});
    EXPECT_EQ(alerts(), QList<Told>());
}

TEST_F(Missions, NoPalletWaitsForTheAnswerAboutTheOneBefore)
{
    work("320001");
    device.packhouse.order("/api/v4/ItemLocation", Fault::silence());
    hurry([&] {
        scanAll({"32000001", "KR3201B", "32000002", "KR3201M"});
        waitUntil([&] { return queued() == 2 && !device.packhouse.requests("/api/v4/ItemLocation").isEmpty(); });
    });
    timeOutRequests();
    settle();

    std::atomic_bool mayAnswer = false;
    device.packhouse.served = [&](const practice::Request &, int) { mayAnswer.wait(false); };
    hurry([&] {
        scanAll({"32000003", "KR3201T", "32000004", "R-S32"});
        waitUntil([&] { return vm->getRoom() == "S32"; });
        mayAnswer = true;
        mayAnswer.notify_all();
    });
    settle();
    device.packhouse.served = {};
    EXPECT_EQ(pallets().filter("32000003"), QStringList{"32000003 Completed"});
    scan("W-01"); // the list was read anew in between
    EXPECT_EQ(moves().last(), "32000004 S32-01");
}

TEST_F(Missions, WhatIsWrongIsToldAndBooksNothing)
{
    const QString stranger = "Pallet not found on this Mission Request";
    const QString noPallet = "Please enter Pallet Number first!";
    const struct {
        QStringList scans, toldAtOnce;
        QString toldAtSave;
    } cases[] = {
        {{"KR3201B"}, {noPallet}, noPallet},
        {{"32000006", "KR3201B"}, {stranger, stranger}, stranger},
        {{"32000001", "R-X9"}, {"Room not found"}, "Room not found"},
        {{"32000001", "KX901B"}, {"Room not found"}, "Row not found"},
        {{"32000001", "K01"}, {"The racking barcode is too short"}, "Row not found"},
        {{"32000001", "KR3209B"}, {}, "Row not found"},
        {{"32000001", "W-01"}, {}, "Height is required"},
        {{"32000001", "W-01", "C-x", "LB"}, {"Position is invalid: X", "Position is invalid: X"},
            "Position is invalid: X"},
        {{"32000001", "C--2", "KR3201B"}, {"Position is invalid: -2", "Position is invalid: -2"},
            "Position is invalid: -2"},
    };
    for (const auto &[scans, toldAtOnce, toldAtSave] : cases) {
        SCOPED_TRACE(scans.join(' ').toStdString());
        tap("lblClear");
        work("320001");
        scanAll(scans); // under the alerts
        QList<Told> expected;
        for (const QString &reason : toldAtOnce)
            expected << refusal(reason);
        EXPECT_EQ(alerts(), expected);
        tap("btnSaveLocation");
        EXPECT_EQ(alert(), refusal(toldAtSave));
    }
    EXPECT_EQ(moves().size() + queued(), 0);
}

TEST_F(Missions, ARackLabelAfterAWrongPalletIsAnsweredWithThatPallet)
{
    work("320001");
    scan("32000006");
    alert();
    scan("KR3201B");
    EXPECT_TRUE(shows("Pallet: 32000006"));
    alert();
}

TEST_F(Missions, AMoveThatCannotBeStoredIsToldAndItsEntryStays)
{
    work("320001");
    Database::execute("CREATE TRIGGER full BEFORE INSERT ON LocationTransaction BEGIN SELECT RAISE(FAIL, 'full'); END");
    scanAll({"32000001", "KR3201B"});
    EXPECT_EQ(alert().title, "Error");
    Database::execute("DROP TRIGGER full");
    tap("btnSaveLocation");
    EXPECT_EQ(moves(), QStringList{"32000001 R32-01-B"});
}

TEST_F(Missions, AScanIsOneThingAlsoWherePrefixesAreNotSet)
{
    setPrefixes("", "", "", "", "L");
    work("320001");
    scan("32000001");
    EXPECT_EQ(vm->getRoom() + vm->getRow() + vm->getPosition() + vm->getHeight(), "R32");
    scanAll({"LB", "s32"});
    EXPECT_EQ(QStringList({vm->getRoom(), vm->getRow(), vm->getHeight()}), QStringList({"S32", "", "B"}));
}

TEST_F(Missions, TheRoomOfTheMissionBeforeIsNotBookedForOneWhoseRoomIsUnknown)
{
    work("320003");
    work("320005");
    EXPECT_EQ(alert(), (Told{"", "Please select the Room!"}));
    scan("32000013");
    tap("btnSaveLocation");
    EXPECT_EQ(alert(), refusal("Room not found"));
    scan("KR3201B");
    EXPECT_EQ(alert(), refusal("Room is required"));
    EXPECT_EQ(moves(), QStringList());
    scan("R-F32"); // and is not asked for it again after each pallet
    EXPECT_EQ(moves(), QStringList{"32000013 F32"});
    EXPECT_EQ(vm->getRoom(), "F32");
}

TEST_F(Missions, TheFilterSaysWhichPalletsCanBeWorked)
{
    device.packhouse.data()->pallet("32000012")->place = {"DOCK", "01"};
    work("320004");
    EXPECT_EQ(pallets(), QStringList({"32000010 Completed", "32000012 In Progress", "32000011 In Progress"}));
    choose("ddlPalletStatus", "Completed");
    EXPECT_EQ(pallets(), QStringList{"32000010 Completed"});
    choose("ddlPalletStatus", "Remaining");
    scan("32000010");
    EXPECT_EQ(alert(), refusal("This pallet is not Remaining.\nPlease choose Pallet Status \"All\" first."));
    scanAll({"32000011", "W-01"});
    EXPECT_EQ(pallets(), QStringList{"32000012 In Progress"});
    scanAll({"32000012", "W-01"});
    EXPECT_EQ(quantities("320004"), "3 | 3 | 0");
    work("320001");
    EXPECT_EQ(pallets().size(), 5);
    EXPECT_EQ(vm->getSelectedPalletStatus(), "All");
}

TEST_F(Missions, AFailedFetchKeepsOnlyTheListOfTheSameMissionOrSite)
{
    const auto fails = [&](const QString &path, const std::function<void()> &step) {
        device.packhouse.order(path, Fault::answer(500));
        step();
        return alert().title;
    };
    work("320001");
    EXPECT_EQ(fails(detailPath, [&] { work("320001"); }), "GetMissionRequestPalletList Error");
    EXPECT_EQ(fails(listPath, [&] { tap("imgRefresh"); }), "GetMissionRequestList Error");
    EXPECT_EQ(pallets().size(), 5);
    fails(detailPath, [&] { work("320002"); });
    EXPECT_EQ(pallets(), QStringList());

    choose("cboSite", "HILL - " + findIn(device.packhouse.data()->sites, &practice::Site::code, "HILL")->name);
    fails(listPath, [&] { tap("imgRefresh"); });
    EXPECT_EQ(rows("grdMission"), QStringList());
    EXPECT_EQ(device.packhouse.requests(listPath).last()["siteCode"], "HILL");
}

TEST_F(Missions, AMissionStaysThatOfItsSiteWhenAnotherIsChosen)
{
    work("320001");
    choose("cboSite", "HILL - " + findIn(device.packhouse.data()->sites, &practice::Site::code, "HILL")->name);
    scanAll({"32000001", "KR3201B"});
    EXPECT_EQ(quantities("320001"), "5 | 1 | 4");
    work("320002");
    EXPECT_EQ(pallets().size(), 2);
}

TEST_F(Missions, ALateAnswerForAnotherMissionIsDropped)
{
    work("320001");
    device.packhouse.order("/api/v4/ItemLocation", Fault::silence());
    hurry([&] {
        scanAll({"32000001", "KR3201B"});
        waitUntil([] { return !waitingRequests("/api/v4/ItemLocation").isEmpty(); });
        work("320002");
    });
    timeOutRequests("/api/v4/ItemLocation");
    settle();
    EXPECT_EQ(pallets(), QStringList({"32000006 In Progress", "32000007 In Progress"}));
    EXPECT_EQ(vm->getRoom(), "S32");
}

TEST_F(Missions, TheListNeedsAGroupAndASite)
{
    const auto reopen = [&] {
        back();
        open(PermissionTypeEnum::MissionRequest);
        tap("imgRefresh");
        return alert();
    };
    Settings::setStickyInternalSite("");
    EXPECT_EQ(reopen(), refusal("Site is required."));
    Settings::setDefaultMaterialGroupCode("NONE"); // wins over the remembered group
    EXPECT_EQ(reopen(), refusal("Material Group is required."));
}

TEST_F(Missions, ItLeadsToTheQueueAndBackToThePreloadThatOpenedIt)
{
    const auto follow = [&](const QString &way) {
        tap("btnMenu");
        tap(way);
        waitUntil([] { return finishJobs(std::chrono::milliseconds(0)); });
        return Navigator::instance().current()->name();
    };
    tap("btnError");
    waitUntil([] { return Navigator::instance().isOpen("LocationBatches"); }, "the queue");
    back();
    EXPECT_EQ(follow("Location"), "SetPalletOrBinLocationMain");
    EXPECT_EQ(follow("Mission Request"), "MissionRequestSummary");
    back();
    open("PreloadMain");
    EXPECT_EQ(follow("Mission Request"), "MissionRequestSummary");
    EXPECT_EQ(follow("Preload"), "PreloadMain");
    EXPECT_EQ(Navigator::instance().pages().size(), 2);
}

TEST_F(Missions, AHandheldTurnsToThePalletsOfTheChosenMission)
{
    shell.resize({480, 800});
    picture("MissionsList");
    work("320002");
    scan("32000006");
    enter("txtRow", "02");
    EXPECT_EQ(moves(), QStringList{"32000006 S32-02"});
}

namespace
{
struct FaultyMission : Missions {
    FaultyMission() { work("320001"); }
    void job() { scanAll({"32000001", "KR3201B"}); }
    void check(const Mishap &mishap)
    {
        EXPECT_EQ(told.size(), mishap.path.contains("MissionRequest") ? 1 : 0);
        for (const Told &alert : std::as_const(told))
            EXPECT_TRUE(alert.message.startsWith("The location is saved"));
        EXPECT_EQ(pallets().size(), 5);
        finished(LocationMoves::send("32000001"));
        EXPECT_EQ(moves(), QStringList{"32000001 R32-01-B"});
    }
};
}

namespace
{
/// A driver who takes what comes: any label at any time, some of them misread, and now and then an empty line.
struct RandomDriverFaults : Missions {
    std::minstd_rand random{printedSeed()};
    QStringList diary;
    QStringList pallets;
    QString onForks;
    /// What was scanned of a place since that pallet.
    QString row, level;
    int column = 0;

    QString anyOf(const QStringList &texts) { return texts[random() % texts.size()]; }

    void begin(const QString &mission)
    {
        diary << "mission " + mission;
        onForks.clear();
        work(mission);
        pallets = mission == "320001" ? QStringList{"32000001", "32000002"} : QStringList{"32000006", "32000007"};
    }
    void takePallet(const QString &number)
    {
        scanLabel(number);
        if (std::exchange(onForks, number) != number)
            forgetPlace();
    }
    void enterRow(const QString &code)
    {
        if (!row.isEmpty() && row != code)
            forgetPlace();
        row = code;
    }
    void forgetPlace()
    {
        row = level = "";
        column = 0;
    }
    void scanPart()
    {
        switch (random() % 5) {
        case 0:
            level = anyOf({"B", "M", "A"}); // there is no A
            return scanLabel("L" + level);
        case 1:
            column = int(random() % 6) + 1;
            return scanLabel(QString("C-%1").arg(column));
        case 2:
            enterRow(anyOf({"01", "02"}));
            level = anyOf({"B", "T"});
            return scanLabel("KR32" + row + level);
        default:
            enterRow(anyOf({"01", "02"}));
            return scanLabel("W-" + row);
        }
    }
    void scanLabel(const QString &label)
    {
        diary << label;
        scan(label);
        for (const Told &alert : alerts())
            if (alert.message.startsWith("Go on with")) // which they deny
                forgetPlace();
    }
    void step()
    {
        switch (random() % 16) {
        case 0:
            return random() % 3 ? scanLabel(anyOf({"3200000", "320000011"}))
                                : takePallet("32000012"); // another mission's
        case 1:
            return scanLabel("");
        case 2:
            return begin(anyOf({"320001", "320002"}));
        case 3:
        case 4:
        case 5:
        case 6:
            return takePallet(anyOf(pallets));
        default:
            return scanPart();
        }
    }
};
}

TEST_F(RandomDriverFaults, EveryStoredMoveHasThePlaceThatWasScannedForItsPallet)
{
    const int steps = isThorough() ? 3000 : 200;
    int stored = 0;
    begin("320001");
    for (int i = 0; i < steps && !HasFailure(); ++i) {
        step();
        for (const LocationTransactionHistory &move : BOLocationTransaction::GetLocationTransactionHistory()) {
            ++stored;
            EXPECT_EQ(QString("%1 %2-%3-%4").arg(move.ItemNumber, move.Row, QString::number(move.Column), move.Height),
                QString("%1 %2-%3-%4").arg(onForks, row, QString::number(column), level))
                << qPrintable(diary.join(' '));
            onForks.clear();
        }
        BOLocationTransaction::ClearLocationHistory();
    }
    EXPECT_GT(stored, steps / 50);
}

TEST(MissionsFaults, AMoveArrivesOnceAndIsNeverSaidToHaveFailed)
{
    withEachFault<FaultyMission>();
}
