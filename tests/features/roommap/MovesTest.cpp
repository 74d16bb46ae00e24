#include "features/roommap/RoomMapScreen.h"

#include "core/dialogs/Waits.h"
#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "features/roommap/data/BORoomMap.h"
#include "locations/BOLocationTransaction.h"
#include "support/EachFault.h"
#include "support/Fingers.h"
#include "support/SecondDevice.h"
#include "support/Seed.h"

#include <QDeadlineTimer>
#include <QScopedValueRollback>

using RoomMapMoves = RoomMapScreen;

TEST_F(RoomMapMoves, EachKindOfRowBooksItsOwnColumnAndLevelAndLooksTheSameAfterARefresh)
{
    picture("RoomMapTopView");
    const struct {
        const char *item, *row, *tapped, *drawn, *booked;
    } moves[]{
        {"16000011", "A", "A/6/M", "A/6/M", "16000011 Z16/A/6/M"},
        {"MG00000005", "A", "A/5/B", "A/5/B", "MG00000005 Z16/A/5/B"},
        {"00000000000016000001", "B", "B/7/T", "B/2/T", "16000001 Z16/B/0/T"},
        {"16000002", "C", "C/4/T", "C/2/T", "16000002 Z16/C/4/B"},
    };
    for (const auto &move : moves) {
        SCOPED_TRACE(move.booked);
        scan(move.item);
        const QString number = vm->getPalletNo();
        tapRow(move.row);
        if (&move < moves + 2)
            picture("RoomMapSideView" + number.first(1));
        tapPlace(move.tapped);
        EXPECT_EQ(notice(), "Location transaction successfully saved.");
        EXPECT_EQ(vm->getPalletNo(), "");
        EXPECT_EQ(booked().last(), move.booked);
        EXPECT_EQ(standing(move.drawn).last(), number);
        const QList<MapPosition> before = vm->drawing()->getPositions();
        tap("btnRefresh");
        EXPECT_TRUE(vm->drawing()->getPositions() == before);
        back();
    }

    scan("16000003");
    scan("W-G");
    scan("1600000005");
    picture("RoomMapBin");
    tapRow("E");
    EXPECT_EQ(booked().last(2), QStringList({"16000003 Z16/G/0/", "1600000005 Z16/E/0/"}));
    EXPECT_EQ(cell("E").RowInfo, "101   71       3\n102   72       1");
    EXPECT_EQ(cell("A").OccupiedLocations, 10);
    const QList<FacingRows> before = vm->drawing()->getRows().rows();
    tap("btnRefresh");
    EXPECT_TRUE(vm->drawing()->getRows().rows() == before);

    tap("btnDeviceHistory");
    EXPECT_TRUE(shows("Device last 20 locations"));
}

TEST_F(RoomMapMoves, ASecondTapOnARowPutsNothingDownInThePlaceThatAppearsThere)
{
    scan("16000011");
    const QPoint finger = item("rowA")->mapToScene({60, 60}).toPoint();
    shell.tapAt(finger);
    settle();
    ASSERT_TRUE(shows("frameDiagram"));
    shell.tapAgain();
    settle();
    EXPECT_EQ(vm->getPalletNo(), "16000011");
    EXPECT_EQ(booked(), QStringList());
    shell.tapAt(finger);
    settle();
    EXPECT_EQ(booked().size(), 1) << "a place does stand there";
}

TEST_F(RoomMapMoves, ASecondTapOnAPlaceUndoesNotTheFirst)
{
    Settings::setRoomMapSetPalletWithSingleTap(true);
    tapRow("A");
    tapPlace("A/1/B");
    shell.tapAgain();
    settle();
    EXPECT_EQ(vm->getPalletNo(), "16000001");
    tapPlace("A/6/M");
    shell.tapAgain();
    settle();
    EXPECT_EQ(vm->getPalletNo(), "");
    EXPECT_EQ(booked(), QStringList{"16000001 Z16/A/6/M"});
}

TEST_F(RoomMapMoves, OnAHandheldTheNoticeHidesNoPlaceAndNoButton)
{
    shell.resize({480, 800});
    scan("16000011");
    tapRow("A");
    tapPlace("A/6/M");
    picture("RoomMapNotice");
    const auto boxOf = [&](const char *name) { return item(name)->mapRectToScene(item(name)->boundingRect()); };
    for (const char *control : {"frameDiagram", "btnLostPallet", "btnRefresh", "btnBookmark1", "btnBack"})
        EXPECT_FALSE(boxOf("notice").intersects(boxOf(control))) << control;
}

TEST_F(RoomMapMoves, ARefusalSaysWhyAndStoresNothing)
{
    const QString loaded = "Pallet is loaded to an envelope and can't be located";
    const QString rowTitle = "Row barcode scan detected.", roomTitle = "Room barcode scan detected.";
    const QList<std::pair<QStringList, Told>> cases{
        {{"16000011", "12345"}, {"Invalid scan.", "Invalid scan detected"}},
        {{"16000011", "99999999"}, {"Invalid Pallet.", "Pallet does not exist"}},
        {{"16000012"}, {"Invalid Pallet.", loaded}},
        {{"9999999999"}, {"Invalid Bin.", "Bin does not exist"}},
        {{"R-X9"}, {roomTitle, "Invalid Room X9 "}},
        {{"R-Z16", "W-X"}, {rowTitle, "Row X is not valid for the current Room"}},
        {{"W-A", "R-N16"}, {roomTitle, "A Room barcode can only be scanned in the Room Top View"}},
        {{"W-B"}, {rowTitle, "A Row barcode can only be scanned in the Room Top View"}},
    };
    for (const auto &[scans, refusal] : cases) {
        for (const QString &text : scans)
            scan(text);
        EXPECT_EQ(alert(), refusal);
        EXPECT_EQ(vm->getPalletNo(), "") << scans.last().toStdString();
    }
    tapPlace("A/6/B");

    const Told inTheWay{
        "Error locating Bin", "There are Pallets already located in this Row.\nA Bin cannot be located here."};
    scan("1600000005");
    tapPlace("A/6/B");
    EXPECT_EQ(alert(), inTheWay);
    back();
    tapRow("D");
    EXPECT_EQ(alert(), inTheWay);
    scan("R-N16");
    EXPECT_TRUE(shows("Cannot locate Bins in this CSRoom."));
    tapRow("02");
    EXPECT_EQ(alert(), (Told{"Error locating Bin", "Cannot locate Bins in this CSRoom."}));

    scan("R-I16");
    scan("16000013");
    EXPECT_EQ(alert().message, "Pallet 16000013 Site 'HILL' does not match the selected Site 'HARB'.");
    EXPECT_TRUE(shows("Cannot locate Pallets in this CSRoom."));
    tapRow("2");
    EXPECT_EQ(alert(), (Told{"Error locating Items", "Cannot locate Pallets in this CSRoom."}));

    scan("R-Z16");
    tapRow("F");
    EXPECT_TRUE(shows("Row F Inventory"));
    picture("RoomMapRowInventory");
    tap("cmdSelect");
    enter("txtPallet", "12");
    alert();
    tapRow("G");
    scan("1600000005");
    tapPlace("G/1/");
    EXPECT_EQ(alert().message, "Cannot locate Bins in Row Side View\nPlease go back to the Rows Top View.");
    EXPECT_EQ(booked(), QStringList());
    EXPECT_EQ(BOLocationTransaction::GetLocationTransactionCount(), 0);
}

TEST_F(RoomMapMoves, WhatIsBookedIsWhatTheEntrySays)
{
    scan("16000011");
    type("txtPallet", "99999999");
    tapRow("G");
    EXPECT_EQ(alert().message, "Pallet does not exist");
    EXPECT_EQ(notice(), "Not done");

    scan("16000011");
    type("txtPallet", "mg16000001");
    tapTwice("rowG");
    EXPECT_EQ(booked(), QStringList{"MG16000001 Z16/G/0/"});

    enter("txtPallet", "16000011");
    scan("12345");
    scan("16000001"); // under the alert
    alert();
    enter("txtPallet", "w-g");
    EXPECT_EQ(booked().last(), "16000001 Z16/G/0/");

    scan("1600000005");
    type("txtPallet", "");
    tapRow("A");
    EXPECT_EQ(vm->getTitle(), "Room Z16, Row A Side View");
    EXPECT_EQ(booked().size(), 2);
}

TEST_F(RoomMapMoves, AFullPlaceAsksAndOnlyYesPasses)
{
    Settings::setRoomMapStopLocatingIfMoreThanMAXPalletsInLocation(true);
    Settings::setRoomMapSetPalletWithSingleTap(true);
    tapRow("A");
    tapPlace("A/1/B");
    EXPECT_EQ(notice(), "Pallet 16000001 'on forks'.");
    tapPlace("A/4/B");
    back();
    tapPlace("A/4/B");
    EXPECT_EQ(alert("No").message,
        "There are 2 pallets already located in this location.\nMaximum allowed is 2\n\nDo you want to locate 16000001 "
        "here?");
    EXPECT_EQ(booked(), QStringList());
    tapPlace("A/4/B");
    alert("Yes");
    EXPECT_EQ(standing("A/4/B"), QStringList({"16000007", "16000008", "16000001"}));
    EXPECT_EQ(standing("A/1/B"), QStringList());

    scan("16000001");
    tap("btnLastLocation");
    EXPECT_EQ(vm->history()->getPalletLocationHistory().first().LocationAsString(), "Z16-A-4-B");
}

TEST_F(RoomMapMoves, WithoutANetworkTheDrawnRoomStaysAndMovesWait)
{
    setOnline(false);
    scan("16000001");
    EXPECT_TRUE(shows("No network access"));
    choose("lstCSRooms", "N16");
    EXPECT_EQ(alert(), (Told{"No network connection", "Unable to connect to API and get Room data."}));
    setOnline(true);
    device.packhouse.order(palletsPath, Fault::storedThenHangUp());
    scan("R-N16");
    EXPECT_EQ(alert().title, "Error - Get pallets for Room");
    EXPECT_EQ(vm->getSelectedCSRoom()->RoomCode, "Z16");

    setOnline(false);
    tapRow("G");
    EXPECT_EQ(cell("G").OccupiedLocations, 1);
    waitUntil([&] { return item("lblBatchAll")->property("text") == 1; });
    tap("lblBatchAll");
    EXPECT_TRUE(Navigator::instance().isOpen("LocationBatches"));
    setOnline(true);
    finished(LocationMoves::send("16000001"));
    EXPECT_EQ(booked(), QStringList{"16000001 Z16/G/0/"});
}

TEST_F(RoomMapMoves, ARowLabelThatIsReadTwicePutsOneDownAndOpensNothing)
{
    hurry([&] { scanAll({"16000011", "W-G", "W-G"}); });
    settle();
    EXPECT_FALSE(vm->drawing()->getIsSideView());
    scanAll({"16000003", "W-G"});
    EXPECT_EQ(booked(), QStringList({"16000011 Z16/G/0/", "16000003 Z16/G/0/"}));
    for (const QDeadlineTimer patience(10000); !vm->drawing()->getIsSideView() && !patience.hasExpired();)
        scan("W-G");
    EXPECT_TRUE(vm->drawing()->getIsSideView()) << "a later one is meant";
}

TEST_F(RoomMapMoves, APalletOnTheForksGoesToAnotherCoolstoreOnlyWhenMeant)
{
    const Told question{"Room Map", "16000011 is on the forks.\n\nDo you want to put it down at HILL?"};
    tap("imgShowFilter1");
    for (const char *answer : {"No", "Yes"}) {
        choose("cboSite", "HARB - Harbour Coolstore");
        scan("16000011");
        alerts();
        choose("cboSite", "HILL - Hillside Packhouse");
        EXPECT_EQ(alert(answer), question);
        EXPECT_EQ(vm->getPalletNo(), QString(answer) == "Yes" ? "16000011" : "");
    }
    choose("cboSite", "HARB - Harbour Coolstore");
    EXPECT_EQ(alerts(), QList<Told>()) << "it is back where it stands";
}

TEST_F(RoomMapMoves, ARowLabelAfterARoomThatDidNotComeBooksNothingIntoTheDrawnRoom)
{
    const auto noRoom = [](const QString &room) {
        return Told{"Row barcode scan detected.",
            "Room " + room + " is not loaded.\nA Room must be selected before scanning a Row"};
    };
    device.packhouse.order(palletsPath, Fault::storedThenHangUp());
    for (const QString room : {"N16", "X9"}) {
        scan("16000011");
        scan("R-" + room);
        scan("W-G"); // under the alert, without looking
        alert();
        EXPECT_EQ(alert(), noRoom(room));
    }
    EXPECT_EQ(booked(), QStringList());

    choose("lstCSRooms", "Z16");
    scan("W-G");
    EXPECT_EQ(booked(), QStringList{"16000011 Z16/G/0/"});

    Settings::setBookmarkOneText("N16-02");
    const std::function<void()> ways[]{[&] { choose("lstCSRooms", "N16"); }, [&] { tap("btnBookmark1"); }};
    for (const auto &goToN16 : ways) {
        scan("16000003");
        device.packhouse.order(palletsPath, Fault::answer(503));
        goToN16();
        EXPECT_EQ(alert().title, "Error - Get pallets for Room");
        EXPECT_TRUE(shows("Z16, not refreshed since " + vm->drawing()->getStaleSince()));
        scan("W-G");
        EXPECT_EQ(alert(), noRoom("N16"));
    }
    EXPECT_EQ(booked().size(), 1);
    tapRow("G");
    EXPECT_EQ(booked().last(), "16000003 Z16/G/0/") << "a finger means the row that it touches";
}

TEST_F(RoomMapMoves, AMoveThatCannotBeStoredStaysOnTheForks)
{
    Database::execute("CREATE TRIGGER full BEFORE INSERT ON LocationTransaction BEGIN SELECT RAISE(FAIL, 'full'); END");
    scan("16000001");
    tapRow("G");
    EXPECT_EQ(alert().title, "Error Save Location");
    tapRow("A");
    tapPlace("A/6/B");
    EXPECT_EQ(alert().title, "Error locating Pallet");
    EXPECT_EQ(notice(), QString());
    EXPECT_EQ(vm->getPalletNo(), "16000001");
    EXPECT_EQ(standing("A/1/B"), QStringList{"16000001"});
}

TEST_F(RoomMapMoves, APalletWhoseMoveIsRefusedIsDrawnWhereItStillStands)
{
    device.packhouse.order("/api/v4/ItemLocation", Fault::answer(400));
    scan("16000001");
    tapRow("B");
    tapPlace("B/7/T");
    waitUntil([&] { return notice().startsWith("The location of 16000001 was refused.") && !vm->getIsBusy(); });
    EXPECT_EQ(vm->getTitle(), "Room Z16, Row B Side View");
    EXPECT_EQ(standing("B/2/T"), QStringList());
    back();
    tapRow("A");
    EXPECT_EQ(standing("A/1/B"), QStringList{"16000001"});
}

TEST_F(RoomMapMoves, AGlovesSecondTapDoesNotMarkTheNextPalletOfThePlace)
{
    tapRow("A");
    holdPlace("A/4/B");
    tap("LostPallet");
    shell.tapAgain();
    settle();
    EXPECT_EQ(booked().size(), 1);
}

TEST_F(RoomMapMoves, APalletMarkedLostIsFoundUnderLostPallets)
{
    tapRow("A");
    holdPlace("A/2/M");
    EXPECT_EQ(rows("grdGrowerInfo").size(), 2);
    picture("RoomMapPalletInfo");
    tap("PopupCancel");

    holdPlace("A/4/B");
    const QList<std::pair<QString, QString>> wrongRooms{{" ", "No Lost Room defined"},
        {"CS-LOST", "Invalid Lost Room CS-LOST"}, {"NEW16 - New", "Lost Room NEW16 has no Rows"}};
    for (const auto &[setting, title] : wrongRooms) {
        Settings::setLostPalletRoom(setting);
        tap("LostPallet");
        EXPECT_EQ(alert().title, title);
    }
    Settings::setLostPalletRoom("LOST16");
    choose("cbo", "16000008");
    tapTwice("LostPallet");
    EXPECT_EQ(vm->palletPopup()->getPalletInfo().PalletNumber, "16000007");
    tap("DamagedPallet");
    EXPECT_TRUE(rows("grdGrowerInfo").isEmpty());
    tap("DamagedPallet");
    EXPECT_EQ(alert(), (Told{"Validation Error", "Pallet is required."}));
    tap("PopupCancel");
    EXPECT_EQ(booked(), QStringList({"16000008 LOST16/1/0/", "16000007 DMG16/1/0/"}));
    EXPECT_EQ(standing("A/4/B"), QStringList());

    scan("16000011");
    tapPlace("A/4/B"); // the long press has swallowed nothing
    EXPECT_EQ(booked().size(), 3);

    tap("btnLostPallet");
    choose("grdLostPallets", "16000014");
    EXPECT_TRUE(rows("grdLostPalletHistory").value(1).startsWith("N16 | N1602 | 3 | M"));
    EXPECT_TRUE(shows("KB"));
    picture("RoomMapLostPallets");
    device.packhouse.order("/api/v4/Enquiry", Fault::answer(500));
    choose("grdLostPallets", "16000008");
    EXPECT_EQ(alert().title, "Invalid Pallet.");
    EXPECT_FALSE(shows("KB"));
    EXPECT_EQ(rows("grdLostPalletHistory").size(), 1);
}

TEST_F(RoomMapMoves, APalletThatAnotherDriverHasMovedIsNeitherLostNorOnTheForks)
{
    const auto expectMoved = [this](const QString &pallet, const QString &place) {
        const Told told = alert();
        EXPECT_EQ(told.title, "Pallet Moved");
        EXPECT_TRUE(told.message.startsWith(pallet + " was moved to " + place + " at ")) << told.message.toStdString();
    };
    tapRow("A");
    holdPlace("A/1/B"); // the popup has asked by now
    SecondDevice(device.packhouse).locate("16000001", {"Z16", "A", 6, "M"}, QDateTime::currentDateTime().addSecs(-60));
    tap("LostPallet");
    picture("RoomMapMoved");
    expectMoved("16000001", "Z16-A-6-M");
    EXPECT_FALSE(vm->palletPopup()->getIsOpen()) << "with nothing in it";
    EXPECT_EQ(standing("A/6/M"), QStringList{"16000001"});

    holdPlace("A/4/B");
    device.packhouse.data()->pallet("16000007")->loading = practice::Pallet::Gone;
    tap("LostPallet");
    EXPECT_EQ(alert(), (Told{"Pallet Moved", "16000007 has been loaded out."}));
    tap("PopupCancel");

    Settings::setRoomMapSetPalletWithSingleTap(true);
    SecondDevice(device.packhouse).locate("16000001", {"Z16", "A", 5, "M"});
    tapPlace("A/6/M");
    expectMoved("16000001", "Z16-A-5-M");
    EXPECT_EQ(vm->getPalletNo(), "");
    EXPECT_EQ(standing("A/5/M"), QStringList{"16000001"});
    EXPECT_EQ(booked().size(), 2) << "those of the other device";
}

TEST_F(RoomMapMoves, APalletIsLostAtTheSiteOnTheMap)
{
    {
        const auto data = device.packhouse.data();
        data->addRoom({"H-LOST", "Lost pallets", "HILL", {{"1"}}, practice::Room::I, practice::Room::Pallets});
        data->pallet("16000013")->place = {"H1", "A", 1, data->room("H1")->levels().first()};
    }
    Settings::setLostPalletRoom("H-LOST - Lost Pallets");
    tap("imgShowFilter1");
    choose("cboSite", "HILL - Hillside Packhouse");
    tap("imgShowFilter1");
    choose("lstCSRooms", "H1");
    tapRow("A");
    holdPlace(vm->drawing()->locations().first().LocationName());
    tap("LostPallet");
    tap("PopupCancel");
    EXPECT_EQ(booked(), QStringList{"16000013 H-LOST/1/0/"});
    tap("btnLostPallet");
    EXPECT_TRUE(rows("grdLostPallets").value(0).startsWith("16000013"));
}

TEST_F(RoomMapMoves, NothingWaitsForAMoveToBeAnsweredAndTheMapKnowsItAllTheSame)
{
    device.packhouse.order("/api/v4/ItemLocation", Fault::silence());
    tapRow("A");
    holdPlace("A/4/B");
    hurry([&] {
        for (const int stored : {1, 2}) {
            shell.pause(std::chrono::seconds(5));
            tap("LostPallet");
            waitUntil(
                [&] {
                    return BOLocationTransaction::GetLocationTransactionCount() == stored
                        && !vm->palletPopup()->getIsBusy();
                },
                "a stored loss");
        }
        tap("PopupCancel");
        scan("16000011");
        waitUntil([&] { return vm->getPalletNo() == "16000011"; }, "the pallet on the forks");
        tapPlace("A/6/M");
        waitUntil([&] { return BOLocationTransaction::GetLocationTransactionCount() == 3; }, "its stored move");
        for (const char *view : {"side", "top"}) {
            SCOPED_TRACE(view);
            waitUntil([&] { return !vm->getIsBusy(); }, "the end of what is stored and drawn");
            const qsizetype before = device.packhouse.requests(palletsPath).size();
            tap("btnRefresh");
            waitUntil([&] { return device.packhouse.requests(palletsPath).size() > before && !vm->getIsBusy(); },
                "the room anew");
            EXPECT_EQ(cell("A").OccupiedLocations, 10);
            back();
        }
    });
    EXPECT_EQ(booked(), QStringList());
}

TEST_F(RoomMapMoves, TwoFingersZoomTheRowAndPutNothingDown)
{
    scan("16000011");
    hurry([&] {
        QStringList said;
        const QObject listener;
        QObject::connect(&Dialogs::instance(), &Dialogs::busyTextChanged, &listener,
            [&] { said << Dialogs::instance().busyText(); });
        tapTwice("rowA");
        waitUntil([&] { return !said.isEmpty() && !vm->getIsBusy(); });
        EXPECT_EQ(said, QStringList({"Loading Row A ...\nPlease wait.", ""}));
    });
    const QQuickItem *map = item("frameDiagram");
    const auto zoom = [&] { return map->property("zoom").toReal(); };
    const qreal before = zoom();
    const QPoint place = pointOfPlace("A/3/M");
    Fingers fingers(shell.window());
    fingers.pinch(place, 40, 160);
    EXPECT_GT(zoom(), 1.5 * before);
    for (int i = 0; i < 2; ++i)
        fingers.pinch(place, 160, 20);
    EXPECT_LT(zoom(), before);
    settle();
    EXPECT_EQ(booked(), QStringList());
    EXPECT_FALSE(vm->palletPopup()->getIsOpen());

    tapPlace("A/6/M");
    EXPECT_EQ(booked(), QStringList{"16000011 Z16/A/6/M"});
}

struct RoomMapFromPreload : RoomMapDriver {
};

TEST_F(RoomMapFromPreload, ItOpensWithoutTheTilesChecksTakesTheScansAndGivesThemBack)
{
    open(PermissionTypeEnum::Loadouts);
    setOnline(false);
    tap("btnMenu");
    tap("Room Map");
    EXPECT_EQ(alert(), (Told{"No network connection", "Unable to connect to API and get data."}));
    back();
    setOnline(true);

    tap("btnMenu");
    tap("Room Map");
    for (const char *label : {"R-Z16", "16000011", "W-G"})
        scan(label);
    EXPECT_EQ(booked(), QStringList{"16000011 Z16/G/0/"});
    back();
    ASSERT_TRUE(Navigator::instance().isOpen("PreloadMain"));
    scan("160001");
    alerts();
    EXPECT_EQ(std::ranges::count(told, "Invalid scan.", &Told::title), 0) << "the map no longer listens";
}

TEST_F(RoomMapFromPreload, TheSitesOwnRoomsAreBackAfterAMapOfAnotherSite)
{
    Settings::setStickyRoomMapSiteCode("HILL");
    open(PermissionTypeEnum::Loadouts);
    tap("btnMenu");
    tap("Room Map");
    EXPECT_TRUE(shows("HILL Rooms"));
    back();
    scan("R-Z16");
    scan("W-G");
    EXPECT_EQ(alerts(), QList<Told>());
    EXPECT_TRUE(shows("Z16"));
}

TEST_F(RoomMapMoves, BackWaitsWhileThePageIsBusyAndAPageThatGoesAllTheSameSaysNothing)
{
    device.packhouse.order("/api/v4/RoomMap/getBinDetails", Fault::silence());
    hurry([&] {
        scan("1600000005");
        scan("W-G");
        waitUntil([&] { return !device.packhouse.requests("/api/v4/RoomMap/getBinDetails").isEmpty(); });
        back();
    });
    ASSERT_TRUE(Navigator::instance().isOpen("RoomMapDiaMainView"));
    Navigator::instance().pop();
    waitUntil([&] { return !vm; });
    EXPECT_EQ(booked(), QStringList());
}

namespace
{
struct FaultyRoomMap : RoomMapDriver {
    void job()
    {
        open(PermissionTypeEnum::RoomMap);
        scan("R-Z16");
        scan("16000011");
        scan("W-G");
    }
    void check(const Mishap &mishap)
    {
        EXPECT_FALSE(vm->getIsBusy());
        const int waiting = BOLocationTransaction::GetLocationTransactionCount();
        if (mishap.path == "/api/v4/ItemLocation")
            EXPECT_EQ(waiting, 1);
        else if (told.isEmpty())
            EXPECT_EQ(booked(), QStringList{"16000011 Z16/G/0/"});
    }
};
}

TEST(RoomMapFaults, AFailureIsToldOrDoesNoHarm)
{
    withEachFault<FaultyRoomMap>();
}

namespace
{
QStringList differences(const QHash<QString, QString> &drawn, const QHash<QString, QString> &wanted)
{
    QStringList found;
    for (const QString &item : drawn.keys() + wanted.keys())
        if (drawn.value(item) != wanted.value(item))
            found << QString("%1 is in '%2', not in '%3'").arg(item, drawn.value(item), wanted.value(item));
    return found;
}

/// Knows where each item should be drawn: where the server had it at the last load, or where it was put since. Stops
/// waiting as soon as the client offers that.
struct RandomDriver : RoomMapScreen {
    RandomDriver()
    {
        m_hand.callOnTimeout([] {
            if (Waits::instance().canStop())
                Waits::instance().stop();
        });
        m_hand.start(50);
        Messages::subscribe(&m_hand, "LocTransRefused", [this](const QVariant &) { m_isRefused = true; });
    }
    QHash<QString, QString> rowsOnServer()
    {
        const auto data = device.packhouse.data();
        QHash<QString, QString> found;
        for (const practice::Pallet &pallet : data->pallets)
            if (pallet.place.room == "Z16" && pallet.loading != practice::Pallet::Gone)
                found[pallet.number] = pallet.place.row;
        for (const practice::FieldBin &bin : std::as_const(data->fieldBins))
            if (bin.place.room == "Z16")
                found[bin.number] = bin.place.row;
        return found;
    }
    QHash<QString, QString> rowsOnMap()
    {
        const LoadedRoom &room = vm->drawing()->loaded();
        QHash<QString, QString> found;
        for (const CSRow &row : room.rows) {
            QStringList numbers;
            for (const CSLocation &location : room.locationsOf(row, {}))
                for (const CSItem &pallet : location.Items)
                    numbers << pallet.PalletNumber;
            EXPECT_EQ(cell(row.RowCode).OccupiedLocations, numbers.size());
            for (const CSBin &bin : room.bins.in(row.RowCode))
                numbers << bin.BinNumber;
            for (const QString &number : std::as_const(numbers)) {
                EXPECT_FALSE(found.contains(number)) << number.toStdString();
                found[number] = row.RowCode;
            }
        }
        return found;
    }
    template <class List> auto oneOf(const List &list) { return list[random.bounded(int(list.size()))]; }

    /// A tap that says it has saved has put what was on the forks into this row.
    void noteMove(const QString &item, const QString &row)
    {
        if (notice().endsWith("saved."))
            expected[item] = row;
    }
    void reload()
    {
        alerts(); // a move that was refused may have loaded the room in vain
        if (vm->drawing()->getIsSideView())
            back();
        tap("btnRefresh");
        if (!alerts().isEmpty())
            return;
        m_isRefused = false;
        expected = rowsOnServer();
        for (const LocationTransaction &move : finished(BORoomMap::GetMovesUnderWay()))
            expected[move.ItemNumber] = move.Row;
    }
    void step()
    {
        static const QStringList items{"16000001", "16000002", "16000007", "16000011", "16000012", "16000101",
            "16000108", "10000001", "MG16000001", "MG00000005", "1600000001", "1600000005", "99999999", "123"};
        const QString onForks = vm->getPalletNo();
        const int choice = random.bounded(20);
        Dialogs::instance().dismissNotices(); // or an earlier one would pass for this step's
        if (choice < 7) {
            const QString item = oneOf(items);
            scan(item);
            EXPECT_TRUE(vm->getPalletNo() == item || Dialogs::instance().current()) << item.toStdString();
        } else if (choice < 16 && !vm->drawing()->getIsSideView()) {
            const QString row = oneOf(vm->drawing()->loaded().rows).RowCode;
            choice % 2 ? tapRow(row) : scan("W-" + row);
            noteMove(onForks, row);
        } else if (choice < 13) {
            const CSLocation place = oneOf(vm->drawing()->locations());
            tapPlace(place.LocationName());
            noteMove(onForks, place.RowCode);
        } else if (choice < 16) {
            back();
        } else if (choice < 18) {
            setOnline(random.bounded(3) > 0);
        } else {
            reload();
        }
        alerts();
        if (vm->getIsRowInfoOpen())
            tap("cmdSelect");
        while (m_isRefused) // then it stands where the server has it
            reload();
    }
    /// Lets one in five of the requests to come fail, each in its own way.
    void spoilRequests(int count)
    {
        for (const QString &path : QStringList{palletsPath, "/api/v4/RoomMap/getBinsForRoom",
                 "/api/v4/RoomMap/getBinDetails", "/api/v4/Enquiry", "/api/v4/ItemLocation"})
            for (int i = 0; i < count; ++i)
                device.packhouse.order(path, random.bounded(5) == 0 ? oneOf(failures) : Fault());
    }

    const QList<Fault> failures{Fault::answer(500), Fault::silence(), Fault::storedThenSilence(), Fault::cutShort(),
        Fault::answer(200, R"({"result":false,"errorMessage":"Not today"})")};
    QRandomGenerator random{printedSeed()};
    QHash<QString, QString> expected = rowsOnServer();

private:
    const QScopedValueRollback<std::chrono::milliseconds> m_patience{Waits::Patience, std::chrono::milliseconds(200)};
    const QScopedValueRollback<std::chrono::milliseconds> m_answerTimeout{
        BOLocationTransaction::AnswerTimeout, Waits::Patience};
    QTimer m_hand;
    bool m_isRefused = false;
};
using RoomMapRandomFaults = RandomDriver;
}

TEST_F(RoomMapRandomFaults, EachItemStandsOnTheMapOnceWhereItWasLastPut)
{
    const int steps = isThorough() ? 500 : 120;
    spoilRequests(steps);
    for (int i = 0; i < steps; ++i) {
        step();
        ASSERT_EQ(differences(rowsOnMap(), expected), QStringList()) << "after step " << i;
    }

    setOnline(true);
    waitUntil(
        [&] {
            finished(errorOf(BOLocationTransaction::SendAllUnsentLocationTransactionsAsync()));
            // Offline any number goes on the forks; the server refuses the unknown one for good.
            Rows<LocationTransaction>().where(&LocationTransaction::ItemNumber, "99999999").remove();
            return BOLocationTransaction::GetLocationTransactionCount() == 0;
        },
        "an empty queue");
    EXPECT_GE(booked().size(), steps / 200);
    qsizetype toldBefore = -1;
    for (int tries = 0; tries < 50 && std::exchange(toldBefore, told.size()) != told.size(); ++tries)
        reload(); // until one passes without a failure
    EXPECT_EQ(differences(rowsOnMap(), rowsOnServer()), QStringList());
}
