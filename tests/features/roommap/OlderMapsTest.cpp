#include "features/roommap/RoomMapScreen.h"

#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "features/roommap/map/RoomMapNode.h"
#include "features/roommap/older/RoomMapViewModelNew.h"
#include "locations/BOLocationTransaction.h"
#include "pallets/header/FirstWith.h"

#include <QQmlComponent>

namespace
{
struct OlderRoomMaps : RoomMapDriver {
    OlderRoomMaps() { Settings::setStickySite("HARB"); }

    void openClassic()
    {
        const auto classic = std::make_shared<RoomMapDiaViewModel>();
        vm = classic.get();
        Navigator::instance().push(std::make_shared<WorkPage>("RoomMapDiaMainView", classic, WorkPage::Options(), ""));
        settle();
    }
};
}

TEST_F(OlderRoomMaps, TheClassicOneTakesOnlyFreePalletsAndBooksABulkRowAtLevelB)
{
    openClassic();
    scan("R-Z16");
    EXPECT_FALSE(cell("E").HasBins());
    scan("1600000005");
    scan("16000002");
    EXPECT_EQ(alert().message, "Pallet is preloaded/loaded to an envelope and can't be located");
    scan("16000011");
    tapRow("E");
    EXPECT_EQ(booked(), QStringList{"16000011 Z16/E/0/B"});
    scan("R-I16");
    EXPECT_TRUE(vm->drawing()->getHasMidAisle());

    vm->OnFilterPopupShow();
    settle();
    EXPECT_TRUE(shows("Fruit Group"));
    EXPECT_FALSE(shows("Envelopes"));
}

TEST_F(OlderRoomMaps, TheClassicOneTellsAllRefusalsTakesLabelsAsTheyAreAndDrawsNoHolds)
{
    device.packhouse.order(
        "/api/v4/RoomMap/getPackrunsForCoolstore", Fault::answer(200, R"({"errorMessage":"1|No season"})"));
    openClassic();
    EXPECT_EQ(alert(), (Told{"Error response", "No season"}));
    scan("R- Z16");
    EXPECT_EQ(alert().message, "Invalid Room  Z16 ");
    scan("R-Z16");
    tapRow("A");
    for (const char *when : {"loaded", "refreshed"}) {
        QStringList marks;
        for (const MapMark &mark : RoomMapNode::of(vm->drawing()->location("A/2/M").value(), 3).marks)
            marks << mark.text;
        EXPECT_EQ(marks, QStringList({"33", "ENTR", "3"})) << when;
        tap("btnRefresh");
    }

    holdPlace("A/2/M");
    setOnline(false);
    device.packhouse.order("/api/v4/ItemLocation", Fault::answer(503));
    tap("LostPallet");
    EXPECT_GT(Rows<LocationTransaction>().first().value().MaterialGroupID, 0) << "the enquiry knows the group";
    tap("PopupCancel");
    scan("16000002"); // allocated, which only the server's word refuses
    EXPECT_EQ(vm->getPalletNo(), "16000002");
}

TEST_F(OlderRoomMaps, TheFirstOneShowsARoomsRowsBeforeItKnowsWhatStandsInThem)
{
    open("RoomMapMain");
    back();
    setOnline(false);
    open("RoomMapMain");
    choose("lstCSRooms", "Z16");
    EXPECT_EQ(alert().title, "No network connection");
    EXPECT_TRUE(shows("Loading..."));
    EXPECT_FALSE(shows("0/24")) << "a row that isn't known yet mustn't pass for an empty one";
    picture("RoomMapMainShells");

    setOnline(true);
    tap("btnRefresh");
    EXPECT_FALSE(shows("Loading..."));
    EXPECT_TRUE(shows("11/24"));
    choose("lstCSRooms", "NEW16");
    EXPECT_EQ(alert().message, "Selected Room does not have any Rows specified.");
    EXPECT_TRUE(shows("11/24"));
    EXPECT_EQ(vm->getSelectedCSRoom()->RoomCode, "Z16");
    EXPECT_TRUE(device.packhouse.requests("/api/v4/RoomMap/getPackrunsForCoolstore").isEmpty());

    tap("btnLostPallets");
    EXPECT_TRUE(rows("grdLostPallets").value(0).startsWith("16000014"));
}

TEST_F(OlderRoomMaps, TheFirstOneFiltersAtOnceAndShowsARowOnAPageOfItsOwn)
{
    open("RoomMapMain");
    choose("lstCSRooms", "Z16");
    tap("imgShowFilter1");
    tap("imgRefreshOpenOrders");
    choose("cboFilterValue", "160001 - EU - Southern Star");
    choose("cboFilterType", "PreAllocated");
    EXPECT_EQ(firstWith(vm->rooms()->all(), &CSRoom::RoomCode, "Z16")->FilteredQty, 1);
    EXPECT_EQ(cell("A").FilteredQty1, 2);
    picture("RoomMapMain");
    tap("btnClear");
    EXPECT_EQ(cell("A").FilteredQty1, 0);
    tap("imgShowFilter1");

    tapRow("A");
    EXPECT_TRUE(Navigator::instance().isOpen("RowSideViewMainNew"));
    tapPlace("A/1/B");
    EXPECT_EQ(notice(), "Pallet 16000001 on forks.");
    picture("RowSideViewMainNew");
    tapPlace("A/6/T");
    shell.tapAgain(); // a glove's second tap, which would take it up again
    settle();
    EXPECT_EQ(vm->getPalletNo(), "");
    EXPECT_EQ(notice(), "Location transaction processed.");
    back();
    scan("16000011");
    tapRow("G");
    EXPECT_EQ(booked(), QStringList({"16000001 Z16/A/6/T", "16000011 Z16/G/0/B"}));
}

TEST_F(OlderRoomMaps, ThePartsThatNoPageUsesLoadAndShowALocation)
{
    open("RowSideViewMainNew");
    EXPECT_TRUE(shows("Row Side View"));
    back();
    open("RoomMapMainNew");
    choose("cboFruitSize", "Allocated to Order");
    picture("RoomMapMainNew");
    back();
    back();
    open("RoomMapMain");
    choose("lstCSRooms", "Z16");
    tapRow("A");
    QQmlComponent parts(qmlEngine(shell.currentView()));
    parts.setData("import QtQuick; import Quorvel.Features.Roommap\n"
                  "Item { id: root; required property var place; required property RoomMapViewModel vm\n"
                  "TitleViewTemplate {} DefaultRow {} RowSideDiaLeftView {} RowSideDiaRightView {}\n"
                  "RoomMapMainFiltersPopup { vm: root.vm } ColumnHeader {}\n"
                  "RowSideViewLeft { z: 1; y: 200; width: 400; height: 300\n"
                  "cells: LocationMain { objectName: 'card'; location: root.place; vm: root.vm } } }",
        {});
    const std::unique_ptr<QObject> made(parts.createWithInitialProperties(
        {{"place", QVariant::fromValue(*vm->drawing()->location("A/1/M"))}, {"vm", QVariant::fromValue(vm.get())}}));
    ASSERT_TRUE(made) << parts.errorString().toStdString();
    qobject_cast<QQuickItem *>(made.get())->setParentItem(shell.currentView()->parentItem());
    EXPECT_TRUE(shows("160001"));
    tap("card");
    EXPECT_EQ(vm->getPalletNo(), "16000002");

    finished(vm->drawing()->openRow(cell("B")));
    tap("card");
    const auto refusal = alert();
    EXPECT_EQ(refusal.title, "Tap Invalid action");
    EXPECT_EQ(refusal.message, "Unable to get Location's data.\nA/1/M is not in the open row.");
    EXPECT_TRUE(booked().isEmpty());
}

TEST_F(OlderRoomMaps, TheFirstOnesListsDescribeTheirCodesAndFilterByTheCodeAlone)
{
    open("RoomMapMain");
    choose("lstCSRooms", "Z16");
    const RoomMapFilterField &styles = vm->criteria()->field(&RoomMapFilter::PackStyleFilter);
    ASSERT_GE(styles.getChoices().size(), 2);
    const QStringList codes = styles.getChoices().first(2);
    const auto descriptionOf = [&](const QString &code) { return styles.getDescriptions().value(code).toString(); };
    ASSERT_FALSE(descriptionOf(codes[0]).isEmpty());
    choose("cboPackStyle", descriptionOf(codes[0]));
    picture("RoomMapMainLists");
    const QQuickItem *box = item("cboPackStyle");
    const QPointF arrow = box->mapToScene({box->width() - 16, box->height() / 2});
    shell.tapAt(arrow.toPoint());
    settle();
    EXPECT_FALSE(shows(descriptionOf(codes[0]))) << "What is chosen leaves the list";
    QTest::keyClick(shell.window(), codes[1].front().toLatin1());
    EXPECT_EQ(box->property("editText"), codes[1].first(1));
    tap(descriptionOf(codes[1]));
    EXPECT_EQ(vm->getFilterCriteriaHR(), "PackStyles=[" + codes.join(',') + "]");
}

TEST_F(OlderRoomMaps, TheFirstOneSaysWhichChoiceARefreshLacks)
{
    open("RoomMapMain");
    tap("imgShowFilter1");
    vm->setSelectedMaterialGroup({});
    tap("imgRefreshOpenOrders");
    EXPECT_EQ(alert().message, "Invalid selected.");
    scan("16000011");
    EXPECT_EQ(alert().message, "Please select a valid Material Group.");
    vm->setSelectedCoolstore({});
    tap("btnRefresh");
    EXPECT_EQ(alerts(), (QList<Told>{{"Invalid selection", "Invalid current Coolstore."}}));

    back();
    open("RoomMapMain");
    choose("lstCSRooms", "Z16");
    vm->setSelectedCoolstore({});
    tap("btnRefresh");
    EXPECT_EQ(alert().message, "Invalid current Coolstore.");
    EXPECT_EQ(alert().message, "Please select a valid Coolstore.");
}

TEST_F(OlderRoomMaps, TheTrialTakesASelectionOnceAndKeepsItsListWithoutOne)
{
    const auto trial = std::make_shared<RoomMapViewModelNew>();
    const auto entry = [](const char *code, const char *words) {
        return QVariant::fromValue(RoomMapFilterValue{code, words});
    };
    trial->OnSetSelectedPackStyles({entry("BX", "Box")});
    trial->OnSetSelectedPackStyles({entry("TR", "Tray"), entry("TR", "Tray"), entry("TR", "Flat tray")});
    trial->OnSetSelectedPackStyles({});
    EXPECT_TRUE(
        trial->getSelectedPackStyles().rows() == (QList<RoomMapFilterValue>{{"TR", "Tray"}, {"TR", "Flat tray"}}));

    trial->OnSetSelectedStackingConfiguration({entry("N", "Normal"), 7, entry("H", "High")});
    EXPECT_EQ(alert().title, "Error selecting StackingConfigurations");
    EXPECT_EQ(trial->getSelectedStackingConfigurations().size(), 1);
    EXPECT_EQ(recorded().size(), 1);
}

TEST_F(OlderRoomMaps, TheTrialRemembersAChoiceAlsoOnceItIsCleared)
{
    RoomMapViewModelNew trial;
    MasterdataSite site;
    site.Code = "HILL";
    MasterdataCoolstoreIntegration group;
    group.CoolstoreIntegrationID = 77;
    trial.setSelectedCoolstore(site);
    trial.setSelectedMaterialGroup(group);
    trial.setSelectedCoolstore({});
    trial.setSelectedMaterialGroup({});
    EXPECT_EQ(Settings::StickySite(), "HILL");
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), 77);
}
