#include "database/BOBackendType.h"
#include "database/tables/LocationTransaction.h"
#include "design/pages/FirstPage.h"
#include "device/ScanControl.h"
#include "features/connect/WebAPIUrl.h"
#include "masterdata/BOPrinter.h"
#include "support/Eventually.h"
#include "support/NamedPage.h"
#include "support/PracticeDevice.h"
#include "support/Told.h"

#include <gtest/gtest.h>

static const PageEntry loginPage = NamedPage::entry("LoginPage");

namespace
{
const QString permissionList = "/api/v4/AppSettings/PermissionList";

/// A device that belongs to one packhouse and is about to join another.
struct Connect : testing::Test {
    PracticeDevice device;
    Packhouse other;
    std::shared_ptr<WebAPIUrl> page = std::make_shared<WebAPIUrl>();
    ResetApiViewModel &viewModel = *page->viewModel();
    const QString before = Settings::OnSiteAPIUrl();

    Connect()
    {
        Settings::setScannerType(6);
        Navigator::instance().setRoot(page);
    }
    ~Connect() override { Navigator::instance().closeAll(); }

    void connectTo(const QString &address)
    {
        viewModel.setAPIAddress(address);
        viewModel.Connect_Clicked();
    }
    static bool idle(const BaseViewModel &viewModel)
    {
        return eventually([&] { return viewModel.getIsNotBusy(); });
    }
    void expectNothingChanged()
    {
        EXPECT_TRUE(idle(viewModel));
        EXPECT_EQ(Settings::OnSiteAPIUrl(), before);
        EXPECT_EQ(Settings::SiteCode(), "HARB");
        EXPECT_EQ(Rows<AppPermission>().count(), 4);
        EXPECT_EQ(Navigator::instance().current(), page.get());
    }
};
}

TEST_F(Connect, BringsEverythingFromTheNewServer)
{
    viewModel.setSelectedLanguage(viewModel.getLanguageList()[3].get());
    EXPECT_EQ(Settings::UserSelectedLanguage(), "ja");
    connectTo("  " + other.url().toString() + " ");
    ASSERT_TRUE(eventually([] { return topPage() == "LoginPage"; }));
    EXPECT_EQ(Settings::OnSiteAPIUrl(), other.url().toString());
    EXPECT_EQ(Settings::UserSelectedLanguage(), "ja");
    EXPECT_EQ(Settings::ScannerType(), 6);
    EXPECT_EQ(Settings::SiteCode(), "") << "the login page chooses";
    EXPECT_EQ(Rows<AppPermission>().count(), 71);
    EXPECT_EQ(BOBackendType::GetBackendTypesCount(), 5);
    EXPECT_EQ(finished(BOPrinter::GetPrinterListAsync()).size(), 4);
    EXPECT_EQ(device.packhouse.requests().size(), 0);
}

TEST_F(Connect, KeepsTheOldServerUntilTheNewOneIsReady)
{
    connectTo("packhouse");
    EXPECT_TRUE(answerNext().message.startsWith("Scan or type the whole address"));
    expectNothingChanged();

    other.order(permissionList, Fault::answer(503));
    connectTo(other.url().toString());
    EXPECT_EQ(answerNext().message,
        "Server is not available! Please make the server is up and running or use the App offline");
    expectNothingChanged();

    other.order(permissionList, Fault::answer(200, "<html>Welcome to the coffee machine</html>"));
    connectTo(other.url().toString());
    EXPECT_NE(answerNext().message, "");
    expectNothingChanged();

    DeviceState::instance().setReported(DeviceState::Local);
    connectTo(other.url().toString());
    EXPECT_EQ(answerNext().message, "Please get internet connection to reset api.");
    expectNothingChanged();
}

TEST_F(Connect, ADeviceThatCouldNotKeepTheListsBeginsAnew)
{
    connection().exec("CREATE TRIGGER full BEFORE INSERT ON AppPermission BEGIN SELECT RAISE(ABORT, 'full'); END");
    connectTo(other.url().toString());
    EXPECT_TRUE(answerNext().message.contains("full"));
    EXPECT_TRUE(idle(viewModel));
    EXPECT_EQ(firstPageName(), "WebAPIUrl") << "signing in would be refused for ever";
    connection().exec("DROP TRIGGER full");
    connectTo(other.url().toString());
    ASSERT_TRUE(eventually([] { return topPage() == "LoginPage"; }));
    EXPECT_EQ(firstPageName(), "LoginPage");
}

TEST_F(Connect, AsksBeforeUnsentWorkIsLost)
{
    LocationTransaction unsent;
    Database::insert(unsent);
    connectTo(other.url().toString());
    EXPECT_TRUE(answerNext(false).message.contains("LocationTransaction: 1"));
    expectNothingChanged();
    EXPECT_EQ(Rows<LocationTransaction>().count(), 1);

    connectTo(other.url().toString());
    answerNext();
    ASSERT_TRUE(eventually([] { return topPage() == "LoginPage"; }));
    EXPECT_EQ(Rows<LocationTransaction>().count(), 0);
}

TEST_F(Connect, LeadsBackToTheSignInPageOnceASystemIsKnown)
{
    Settings::setOnSiteAPIUrl({});
    Navigator::instance().back();
    EXPECT_EQ(Navigator::instance().current(), page.get());
    Settings::setOnSiteAPIUrl(before);
    Navigator::instance().back();
    EXPECT_TRUE(eventually([] { return topPage() == "LoginPage"; }));
}

TEST_F(Connect, JoinsAnAddressThatComesInSeveralCodes)
{
    const auto scan = [](const char *text) { ScanControl::instance().BarCode(text); };
    scan("http://pack");
    scan("house:8080");
    viewModel.setAPIAddress("http://packhose:8080");
    scan("house:8080");
    EXPECT_EQ(viewModel.getAPIAddress(), "http://packhouse:8080") << "once, and in place of what was typed";
    scan("http://other:8080");
    EXPECT_EQ(viewModel.getAPIAddress(), "http://other:8080") << "a whole address isn't part of another";
    scan("10000001");
    scan("HTTP://OTHER:8080");
    EXPECT_EQ(viewModel.getAPIAddress(), "http://other:8080") << "what was scanned by mistake goes";

    viewModel.setAPIAddress("");
    page->TxtAPIAddress_Completed();
    scan("http://pack");
    EXPECT_EQ(viewModel.getAPIAddress(), "http://pack");

    Navigator::instance().closeAll();
    scan("late");
    EXPECT_EQ(viewModel.getAPIAddress(), "http://pack");
}

TEST_F(Connect, ACancelledCameraChangesNothing)
{
    viewModel.setAPIAddress("http://packhouse");
    viewModel.ScanQrCode_Clicked();
    ASSERT_TRUE(eventually([] { return !Navigator::instance().modalPages().isEmpty(); }));
    Navigator::instance().popModal();
    EXPECT_TRUE(idle(viewModel));
    EXPECT_EQ(viewModel.getAPIAddress(), "http://packhouse");
    EXPECT_EQ(Settings::OnSiteAPIUrl(), before);
}
