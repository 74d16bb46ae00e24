// The ways from one feature's page to another's that begin at a button, a counter or the start of the client.

#include "core/async/TaskTimer.h"
#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "database/BOSyncError.h"
#include "database/Rows.h"
#include "design/pages/FirstPage.h"
#include "design/scanning/CameraBarcodeScanControl.h"
#include "device/Scanner.h"
#include "locations/BOLocationTransaction.h"
#include "support/Rounds.h"
#include "support/WholeClient.h"

namespace
{
using Tile = PermissionTypeEnum;

struct Visitor : WholeClient {
    using WholeClient::WholeClient;

    /// Taps the control, does something on the page that it opens, and has to end on the very page where it began.
    void visit(const QString &control, const QString &page, const std::function<void()> &doAndLeave)
    {
        SCOPED_TRACE(control.toStdString());
        const QPointer<Page> start = Navigator::instance().current();
        tap(control);
        ASSERT_EQ(pageName(), page);
        doAndLeave();
        ASSERT_EQ(Navigator::instance().current(), start.data());
    }

    static void queueMove(const QString &item, int failures)
    {
        LocationTransaction move(BOLocationTransaction::CurrentBackEnd());
        move.ItemNumber = item;
        move.RetryAttempts = failures;
        Database::insert(move);
    }
};

using TheWay = Visitor;
}

TEST(EveryCounterOfMoves, LeadsToTheMovesThatItCountsAndBack)
{
    const std::pair<QString, Tile::Value> pages[]{
        {"anna", Tile::Locations}, {"anna", Tile::RoomMap}, {"rita", Tile::RadIdarBinLocation}};
    for (const auto &[userName, tile] : pages) {
        RoundOf<Visitor> visitor(userName);
        visitor.queueMove("WAITING", 0);
        visitor.queueMove("FAILED", 1);
        visitor.tapTile(tile);
        SCOPED_TRACE(visitor.pageName().toStdString());
        for (const bool isOfAll : {true, false})
            visitor.visit(isOfAll ? "lblBatchAll" : "lblBatchErr", "LocationBatches", [&] {
                visitor.item("FAILED");
                EXPECT_EQ(visitor.shows("WAITING"), isOfAll);
                visitor.tap("btnBack");
            });
    }
}

TEST_F(TheWay, FromAPreloadLeadsToTheChecklistOfItsEnvelope)
{
    tapTile(Tile::Loadouts);
    scan("401000015000100");
    visit("imgPIPSChecklist", "IndustryPIPSChecklist", [this] {
        EXPECT_TRUE(shows("150001"));
        enter("txtName", "Anna Apple");
        tap("btnSave");
        EXPECT_EQ(alert().message, "Saved PIPS Checklist Successfully.");
    });
    visit("imgPIPSChecklist", "IndustryPIPSChecklist", [this] {
        EXPECT_EQ(item("txtName")->property("text"), "Anna Apple");
        back();
    });
}

TEST_F(TheWay, FromTheChipOnTheHomePageLeadsToTheSyncErrors)
{
    finished(BOSyncError().AddOrUpdateSyncError(SyncErrorTypeEnum::GrowDiaryEvents, "d1", {}, "No such block", false));
    // The chip stands among the pills of a platform module, and waits to be told of an error.
    shell.currentView()->property("vm").value<QObject *>()->setProperty("IsVisiblePills", true);
    Messages::send("RefreshSyncErrorCount");
    visit("Sync errors (1)", "SyncErrorListView", [this] {
        EXPECT_TRUE(shows("No such block"));
        tap("Resolve");
        EXPECT_TRUE(shows("There are no sync errors."));
        back();
    });
}

TEST_F(TheWay, ThroughTheSettingsLeadsToARowOfTheDatabaseAtBothSizes)
{
    queueMove("10000001", 0);
    tap("nav_item_settings");
    for (const auto &[size, room] : {std::pair{QSize(480, 800), "C1"}, {QSize(1280, 800), "C2"}}) {
        shell.resize(size);
        tap("Database data");
        enter("autoComplete", "LocationTransaction");
        tapCell("grdRows", "10000001", "ItemNumber");
        visit("btnOptions", "JexGenericFlyout", [&] {
            tap("Edit");
            ASSERT_EQ(pageName(), "DatabasedataEdit");
            EXPECT_EQ(item("ItemNumber")->property("text"), "10000001");
            type("Room", room);
            tap("Save");
        });
        EXPECT_EQ(Rows<LocationTransaction>().first().value().Room, room);
        EXPECT_TRUE(rows("grdRows").value(0).contains(room));
        if (size.width() < size.height())
            back();
        ASSERT_TRUE(isAtHome());
    }
}

TEST_F(TheWay, ThroughTheSettingsLeadsToThePagesBesideThoseOfTheJobs)
{
    shell.resize({480, 800});
    tap("nav_item_settings");
    const std::pair<QString, QString> entries[]{
        {"General settings", "SettingsGeneral"}, {"Printer settings", "SettingsPrinter"}, {"About", "About"}};
    for (const auto &[entry, page] : entries)
        visit(entry, page, [this] { back(); });
    tap("Pack settings");
    visit("Misc settings", "SettingsMisc", [this] { back(); });
}

TEST_F(TheWay, OfADualDropDeviceBeginsAtItsDropsAndLeadsHome)
{
    Settings::setPrintOnlineDualDropMode(true);
    finished(openFirstPage());
    settle();
    ASSERT_EQ(pageName(), "DualDrop");
    EXPECT_TRUE(shows("cmbDropRight"));
    tap("btnBack");
    ASSERT_TRUE(isAtHome());
    visit("card_nav_printonline", "DualDrop", [this] { back(); });
}

TEST_F(TheWay, OfADualDropDeviceStaysAtItsDropsWhileNobodyIsSignedIn)
{
    Settings::setPrintOnlineDualDropMode(true);
    Settings::setStickyGraderID(1);
    Settings::setCurrentUser({.Id = -1});
    Navigator::instance().closeAll();
    finished(openFirstPage());
    settle();
    EXPECT_FALSE(shows("btnBack"));
    back();
    EXPECT_EQ(pageName(), "DualDrop");
    choose("cmbDropLeft", "Drop 1");
    tap("btnMenu");
    visit("Login", "LoginPage", [this] { tap("btnBack"); });
    EXPECT_TRUE(item("btnPrintOne")->isEnabled());

    finished(logOut());
    settle();
    tap("btnBack");
    EXPECT_EQ(pageName(), "DualDrop");
    EXPECT_TRUE(shows("btnMenu"));
}

TEST_F(TheWay, FromALogOutOnADualDropDeviceLeadsToItsDropsUntilTheNextSignIn)
{
    device.packhouse.data()->tokenLifetime = std::chrono::hours(-1);
    device.signIn("anna"); // whose requests at the drops would ask her for the password that the office has changed
    device.packhouse.data()->tokenLifetime = std::chrono::hours(8);
    device.packhouse.data()->user("anna")->password = "apricot";
    Settings::setPrintOnlineDualDropMode(true);
    const auto restart = [this] {
        Navigator::instance().closeAll();
        finished(openFirstPage());
        settle();
        return pageName();
    };
    tap("nav_item_logout");
    tap("btnBack");
    for (const char *way : {"arrow", "start"}) {
        SCOPED_TRACE(way);
        EXPECT_EQ(pageName(), "DualDrop");
        EXPECT_FALSE(shows("btnBack"));
        EXPECT_FALSE(item("cmbSite")->isEnabled() || item("cmbGrader")->isEnabled()) << "anna may change them";
        restart();
    }
    tap("btnMenu");
    tap("Login");
    type("txtUsername", "anna");
    enter("txtPassword", "apricot");
    ASSERT_TRUE(isAtHome());
    TaskTimer::instance().stop();
    EXPECT_EQ(restart(), "DualDrop");
    EXPECT_TRUE(shows("btnBack")) << "to her tiles";
    EXPECT_TRUE(TaskTimer::instance().isRunning()) << "what waits is sent without a sign-in, too";
}

TEST_F(TheWay, FromTheSignInLeadsToTheServersAddressAndOnToTheSignIn)
{
    tap("nav_item_logout");
    tap("btnResetAPI");
    alert();
    ASSERT_EQ(pageName(), "WebAPIUrl");
    type("txtAPIAddress", device.packhouse.url().toString());
    tap("btnConnect");
    EXPECT_EQ(pageName(), "LoginPage");
}

TEST_F(TheWay, FromTheScannerIconLeadsToTheCameraAndBackWithItsCode)
{
    Settings::setScannerType(Scanner::DeviceCamera);
    tapTile(Tile::Enquiry);
    visit("imgScannerType", "CameraBarcodeScanControl", [this] { back(); });
    visit("imgScannerType", "CameraBarcodeScanControl", [this] {
        qobject_cast<CameraBarcodeScanControl *>(Navigator::instance().current())->Handle_OnScanResult("10000001");
        settle();
    });
    EXPECT_TRUE(shows("C1-A-1-1"));
}
