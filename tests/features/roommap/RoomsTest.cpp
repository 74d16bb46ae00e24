#include "features/roommap/RoomMapScreen.h"

#include "features/roommap/data/BOMasterdataRoomMap.h"
#include "features/roommap/map/RoomMapNode.h"
#include "masterdata/Masterdata.h"
#include "masterdata/tables/MasterdataLoadoutPriority.h"
#include "support/Seed.h"

namespace
{
struct RoomMapRooms : RoomMapScreen {
    QStringList listed() const
    {
        QStringList codes;
        for (const CSRoom &room : vm->rooms()->getCSRooms())
            codes << room.RoomCode;
        return codes;
    }
    CSRoom card(const QString &code) const { return vm->rooms()->getCSRooms().at(int(listed().indexOf(code))); }
    int marked() const
    {
        int count = 0;
        for (const FacingRows &pair : vm->drawing()->getRows())
            count += pair.Top.FilteredQty1 + pair.Bottom.FilteredQty1;
        return count;
    }
    void setFilter(const RoomMapFilter &filter)
    {
        vm->criteria()->ClonePopupFilters(filter);
        vm->OnRefreshFilters();
        settle();
    }
};
}

TEST(LoadedRoom, EachLayoutLeadsItsRowsAroundTheAisle)
{
    const struct {
        int layout, rows;
        const char *sides;
    } cases[]{{1, 5, "12|345"}, {2, 5, "135|24"}, {3, 3, "123|"}, {4, 7, "1234|765"}, {5, 5, "21|345"}, {1, 1, "|1"},
        {1, 3, "12|3"}, {0, 2, "12|"}, {7, 2, "12|"}};
    for (const auto &[layout, count, sides] : cases) {
        LoadedRoom room{{.RoomLayoutType = layout}};
        for (int i = 1; i <= count; ++i)
            room.rows << CSRow{.RowCode = QString::number(i)};
        QString top, bottom;
        for (const FacingRows &pair : room.alongTheAisle({})) {
            top += pair.Top.RowCode;
            bottom += pair.Bottom.RowCode;
        }
        EXPECT_EQ(QString(top + '|' + bottom), sides) << layout;
    }
}

TEST(LoadedRoom, WhatDoesNotFitStandsInTheLastPlace)
{
    LoadedRoom room;
    for (int i = 6; i >= 1; --i) // the oldest has the lowest number
        room.pallets.put({.PalletNumber = QString::number(i),
            .LocationRow = "A",
            .LocationColumn = i == 1 ? "2" : "1",
            .LocationHeight = i == 2 ? "T" : "B",
            .LastLocationTime = DateTime(2026, 1, i)});
    const auto places = [&](int useLevels, bool usePositions, int columns) {
        QStringList all;
        for (const CSLocation &place :
            room.locationsOf({"R", "A", useLevels, "B", "T", "", usePositions, columns}, {})) {
            all << QString();
            for (const CSItem &pallet : place.Items)
                all.last() += pallet.PalletNumber;
        }
        return all.join(',');
    };
    EXPECT_EQ(places(2, true, 2), "6543,2,1,");
    EXPECT_EQ(places(2, false, 2), "1,2,3456,");
    EXPECT_EQ(places(1, true, 2), "1,2,3,456");
    EXPECT_EQ(places(0, false, 0), "");

    room.pallets.put({.PalletNumber = "7", .LocationRow = "A", .LastLocationTime = DateTime(2026, 1, 7)});
    EXPECT_EQ(places(2, true, 2), "6543,2,1,7") << "nobody has noted where";
    EXPECT_EQ(places(2, false, 2), "1,2,3456,7");
    room.pallets.put({.PalletNumber = "8", .LocationRow = "A", .LocationColumn = "2", .LocationHeight = "T"});
    EXPECT_EQ(places(2, true, 2), "6543,2,1,87") << "the place is that of the first";
}

TEST_F(RoomMapRooms, APlaceShowsTheMarksOfItsOnlyPalletOrNamesItsBins)
{
    tapRow("A");
    const auto marks = [&](const QString &place) {
        const MapPosition position = RoomMapNode::of(vm->drawing()->location(place).value(), 3);
        QStringList texts{position.text};
        for (const MapMark &mark : position.marks)
            texts << mark.text;
        return texts.join('|');
    };
    EXPECT_EQ(marks("A/1/M"), "16000002|CC: P|33|ENTR|3|160001|A");
    EXPECT_EQ(marks("A/2/B"), "16000004|33|ENTR|3|160002");
    EXPECT_EQ(marks("A/2/M"), "16000005|HY|QC,RK|CC: F|33|ENTR|3");
    EXPECT_EQ(marks("A/4/B"), "2 x pallets");
    EXPECT_EQ(marks("A/5/B"), "3 x pallets|MG16000001 ENBX|MG16000002 ENBX|MG16000003 ENBX");
    EXPECT_EQ(marks("A/8/T"), "");
}

TEST_F(RoomMapRooms, TheFilterCountsOnlyOnceItIsSet)
{
    tap("imgShowFilter");
    hurry([&] { tapTwice("imgRefreshOpenOrders"); });
    EXPECT_EQ(Dialogs::instance().busyText(), "Loading Open Orders.\nPlease wait ...");
    settle();
    EXPECT_EQ(device.packhouse.requests("/api/v4/RoomMap/getOpenOrders").size(), 1);
    choose("cboOrders", "160001 Southern Star");
    back(); // the list stays open for more
    choose("segOrderAllocation", "PreAlloc");
    choose("cboFruitGroup", "GA1CK");
    choose("segPalletStatus", "Full");
    picture("RoomMapFilters");
    EXPECT_EQ(marked(), 0);
    tap("btnSetFilter");
    EXPECT_TRUE(shows("FruitGroup=GA1CK, PreAllocated to: [160001], Full Pallets"));
    EXPECT_EQ(cell("A").FilteredQty1, 1);
    EXPECT_EQ(listed().first(), "Z16");
    EXPECT_EQ(card("Z16").GoldEnd, 100);
    EXPECT_EQ(card("Z16").GreenEnd, 0);
    EXPECT_FALSE(card("U16").IsVarietyProgressVisible);

    tap("imgShowFilter");
    EXPECT_TRUE(shows("160001 Southern Star"));
    choose("segPalletStatus", "Part");
    tap("btnCancel");
    tap("imgShowFilter1");
    choose("cboMaterialGroup", "ZOVEVA");
    EXPECT_FALSE(vm->criteria()->field(&RoomMapFilter::BrandFilter).getChoices().isEmpty());
    EXPECT_EQ(vm->getFilterCriteriaHR(), "PreAllocated to: [160001], Full Pallets");
    picture("RoomMapFiltered");
    tap("imgShowFilter1");
    tapRow("A");
    EXPECT_TRUE(vm->drawing()->location("A/1/T")->IsHighLighted);
    picture("RoomMapSideViewFiltered");

    tap("imgClearFilter");
    EXPECT_FALSE(vm->drawing()->location("A/1/T")->IsHighLighted);
    EXPECT_EQ(marked(), 0);
    EXPECT_TRUE(std::ranges::is_sorted(listed()));
    EXPECT_GT(card("Z16").GreenEnd, card("Z16").GoldEnd);
}

TEST_F(RoomMapDriver, AGroupKeepsItsListsAndLocationsWhereItsNumberIsAnothersIntegration)
{
    auto &groups = device.packhouse.data()->materialGroups;
    for (practice::MaterialGroup &group : groups)
        group.id = groups.size() + 1 - group.integration;
    finished(Masterdata::GetMaterialGroupMasterDataNoUI());
    open(PermissionTypeEnum::RoomMap);
    tap("imgShowFilter1");
    choose("cboMaterialGroup", "ZOVEVA");
    const QStringList fruit = vm->criteria()->field(&RoomMapFilter::FruitGroupFilter).getChoices();
    EXPECT_TRUE(fruit.contains("HW1CK"));
    EXPECT_FALSE(fruit.contains("RS1CK")) << "which are apples";
    EXPECT_FALSE(vm->criteria()->field(&RoomMapFilter::BrandFilter).getChoices().isEmpty());

    scan("16000011");
    tap("btnLastLocation");
    const auto asked = device.packhouse.requests("/api/v4/RoomMap/getPalletsLastLocationTransactions");
    ASSERT_EQ(asked.size(), 1);
    EXPECT_EQ(asked[0].json()["coolstoreIntegrationId"], device.packhouse.data()->materialGroup("ZOVEVA").integration);
}

TEST_F(RoomMapRooms, TheMarkedPalletsAddUpToTheServersCount)
{
    vm->OnRefreshOpenOrders();
    vm->OnEnvelopesRefreshTapped();
    settle();
    const int all = cell("A").OccupiedLocations;
    QList<std::pair<RoomMapCriterion::Chosen, QString>> choices;
    for (const RoomMapCriterion &criterion : RoomMapCriterion::all()) {
        bool tellsApart = false;
        for (const QString &choice : QStringList(vm->criteria()->field(criterion.chosen).getChoices())) {
            RoomMapFilter filter;
            filter.*criterion.chosen = QStringList{choice.section(' ', 0, 0)};
            setFilter(filter);
            EXPECT_EQ(marked(), card("Z16").FilteredQty) << vm->getFilterCriteriaHR().toStdString();
            tellsApart |= cell("A").FilteredQty1 > 0 && cell("A").FilteredQty1 < all;
            if (marked() > 0)
                choices.append({criterion.chosen, (filter.*criterion.chosen).first()});
        }
        EXPECT_TRUE(tellsApart) << criterion.caption;
    }

    QRandomGenerator random(printedSeed());
    for (int round = 0; round < 100; ++round) {
        RoomMapFilter filter{.OrderAllocation = RoomMapFilter::OrderAllocationTypeIndex(random.bounded(4))};
        for (int i = 0; i < 3; ++i) {
            const auto &[chosen, code] = choices[random.bounded(int(choices.size()))];
            if ((filter.*chosen).isEmpty() || vm->criteria()->field(chosen).getIsMultiple())
                filter.*chosen << code;
        }
        setFilter(filter);
        EXPECT_EQ(marked(), card("Z16").FilteredQty) << vm->getFilterCriteriaHR().toStdString();
    }
}

TEST_F(RoomMapRooms, TheServerIsAskedForCountsOnlyWhenWantedAndItsRefusalIsTold)
{
    Settings::setIsAutoUpdateRoomStatus(false);
    setFilter({.BrandFilter = {"V"}});
    EXPECT_EQ(marked(), 1);
    EXPECT_TRUE(device.packhouse.requests(statusPath).isEmpty());
    tap("btnRefresh");
    EXPECT_EQ(card("Z16").FilteredQty, 1);
    device.packhouse.order(statusPath, Fault::answer(200, R"({"result":false,"errorMessage":"No match"})"));
    tap("btnRefresh");
    EXPECT_EQ(card("Z16").FilteredQty, 0) << "without a list of rooms none matches";
    device.packhouse.order(
        statusPath, Fault::answer(200, R"({"result":false,"errorMessage":"7|Not today|trace","rooms":[]})"));
    tap("btnRefresh");
    EXPECT_EQ(alert(), (Told{"Error response", "Not today"}));
    EXPECT_EQ(card("Z16").FilteredQty, 0);
}

TEST_F(RoomMapRooms, SiteAndStorageMethodChooseTheRooms)
{
    tap("imgShowFilter1");
    choose("cboStorageMethod", "CA");
    EXPECT_TRUE(listed().contains("U16"));
    EXPECT_FALSE(listed().contains("N16"));
    choose("cboStorageMethod", "ALL");
    scan("R-NEW16");
    EXPECT_EQ(alert(), (Told{"Invalid selection", "Selected Room does not have any Rows specified."}));
    EXPECT_EQ(vm->getSelectedCSRoom()->RoomCode, "Z16");
    EXPECT_EQ(cell("A").OccupiedLocations, 11);

    device.packhouse.order("/api/v4/MasterdataLocations", Fault::answer(500));
    choose("cboSite", "RIVR - Riverside Coolstore");
    EXPECT_EQ(alert().title, "Error getting masterdata");
    EXPECT_EQ(listed(), QStringList());
    choose("cboSite", "HILL - Hillside Packhouse");
    EXPECT_TRUE(listed().contains("H1"));
    EXPECT_FALSE(listed().contains("Z16"));
    back();
    open(PermissionTypeEnum::RoomMap);
    EXPECT_TRUE(shows("HILL Rooms"));
    EXPECT_TRUE(listed().contains("H1"));
}

TEST_F(RoomMapRooms, ARefusalWhileItOpensLeavesWhatTheDeviceHas)
{
    for (const char *area : {"/api/v4/MasterDataRoomMap", "/api/v4/MasterdataLocations"}) {
        back();
        device.packhouse.order(area, Fault::answer(503));
        open(PermissionTypeEnum::RoomMap);
        EXPECT_EQ(alert().title, "Error getting masterdata") << area;
        choose("lstCSRooms", "Z16");
        EXPECT_EQ(cell("A").OccupiedLocations, 11);
    }

    tap("imgShowFilter1");
    device.packhouse.order("/api/v4/MasterdataLocations", Fault::answer(503));
    choose("cboSite", "HILL - Hillside Packhouse");
    alert();
    EXPECT_EQ(listed(), QStringList());
    tap("btnRefresh");
    EXPECT_TRUE(listed().contains("H1"));
}

TEST_F(RoomMapRooms, WhateverFailsTheDrawnRoomStaysAndSaysSinceWhen)
{
    const QString binsPath = "/api/v4/RoomMap/getBinsForRoom";
    const Fault refusal = Fault::answer(200, R"({"result":false,"errorMessage":"Not today"})");
    const std::pair<QString, Fault> failures[]{{palletsPath, Fault::answer(503)}, {palletsPath, refusal},
        {palletsPath, Fault::cutShort()}, {binsPath, Fault::answer(500)}, {binsPath, refusal}};
    for (const auto &[path, fault] : failures) {
        device.packhouse.order(path, fault);
        tap("btnRefresh");
        alert();
        EXPECT_EQ(cell("A").OccupiedLocations, 11);
        EXPECT_TRUE(cell("E").HasBins());
        EXPECT_TRUE(shows("Z16, not refreshed since " + vm->drawing()->getStaleSince()));
        scan("1600000005");
        tapRow("A");
        EXPECT_EQ(alert().title, "Error locating Bin");
        if (path == binsPath)
            picture("RoomMapStale");
        tap("btnRefresh");
        EXPECT_TRUE(shows("Aisle"));
    }
    device.packhouse.order(palletsPath, refusal);
    choose("lstCSRooms", "N16");
    EXPECT_EQ(alert().message, "Not today");
    EXPECT_EQ(vm->getSelectedCSRoom()->RoomCode, "Z16");
    EXPECT_EQ(booked(), QStringList());

    back();
    open(PermissionTypeEnum::RoomMap);
    device.packhouse.order(palletsPath, Fault::answer(503));
    choose("lstCSRooms", "Z16");
    alert();
    EXPECT_TRUE(shows("The RoomMap will be drawn here"));
    EXPECT_FALSE(vm->getSelectedCSRoom());
}

TEST_F(RoomMapRooms, AFailedRefreshKeepsTheRowAndAGoodOneReachesTheTopView)
{
    tapRow("A");
    device.packhouse.data()->pallet("16000107")->place = {"Z16", "A", 8, "B"};
    device.packhouse.order(palletsPath, Fault::answer(200, R"({"result":true})"));
    tap("btnRefresh");
    EXPECT_EQ(alert(), (Told{"Error - Get pallets for Room", "Invalid server response."}));
    EXPECT_EQ(standing("A/1/B"), QStringList{"16000001"});
    EXPECT_TRUE(shows("Not refreshed since " + vm->drawing()->getStaleSince()));
    tap("btnRefresh");
    EXPECT_TRUE(shows("Floor"));
    EXPECT_EQ(standing("A/8/B"), QStringList{"16000107"});
    EXPECT_EQ(cell("A").OccupiedLocations, 12);
    EXPECT_EQ(cell("D").OccupiedLocations, 3);
}

TEST_F(RoomMapRooms, ABookmarkLeadsBackToItsRowAlsoWhenCodesHoldADash)
{
    device.packhouse.data()->addRoom({.code = "Z16-B", .rows = {{"1-2", 4, {"B", "T"}}}});
    back();
    open(PermissionTypeEnum::RoomMap);
    scan("R-Z16-B");
    scan("W-1-2");
    tap("btnBookmark2");
    tap("btnBookmark1");
    EXPECT_EQ(Settings::BookmarkOneText(), "");
    back();
    scan("R-Z16");
    hold(item("rowE")->mapToScene({60, 100}).toPoint(), [&] { return vm->getIsRowInfoOpen(); });
    EXPECT_EQ(vm->getRowInventory().size(), 3);
    tap("cmdSelect");
    tap("Z16-B-1-2");
    EXPECT_EQ(vm->getTitle(), "Room Z16-B, Row 1-2 Side View");

    tap("switchClearBookmark");
    tap("btnBookmark2");
    EXPECT_EQ(Settings::BookmarkTwoText(), "");
    EXPECT_EQ(item("btnBookmark2")->property("text"), "+ Bookmark");
    EXPECT_FALSE(vm->getClearBookmarkText());
}

TEST_F(RoomMapRooms, PrioritiesAreOfferedByValueAndOneThatIsNoNumberFiltersNothing)
{
    for (const char *code : {"x", "10", "2"}) {
        MasterdataLoadoutPriority priority{.Id = 9, .Code = code};
        Database::insert(priority);
    }
    EXPECT_EQ(BOMasterdataRoomMap::GetLOPForCombo(), QStringList({"1", "2", "3", "10", "x"}));
    setFilter({.LoadOutPriorityFilter = {"x"}});
    EXPECT_EQ(vm->getFilterCriteriaHR(), "");
    setFilter({.LoadOutPriorityFilter = {"1", "x"}});
    EXPECT_EQ(vm->getFilterCriteriaHR(), "LOP=[1,x]");
    EXPECT_EQ(marked(), 1);
}

TEST_F(RoomMapRooms, CodesThatSeveralGroupsOrVarietiesShareComeOnce)
{
    using namespace BOMasterdataRoomMap;
    EXPECT_EQ(GetPackStylesForCombo(-1), QStringList({"BX", "PN", "TR"}));
    EXPECT_EQ(GetDistinctGrowMethods().size(), 1);
    EXPECT_EQ(GetDistinctFruitClasses(11).value(0).Description, "Class 1");
    EXPECT_TRUE(GetDistinctFruitClasses(99).isEmpty());
}
