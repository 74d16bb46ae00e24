#include "device/CrashLog.h"
#include "features/connect/AboutViewModel.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"
#include "support/ScreenTest.h"
#include "support/Told.h"

#include <gtest/gtest.h>

#include <QQuickItem>

TEST(About, TellsWhatTheDeviceIsSetUpFor)
{
    PracticeDevice device;
    EXPECT_EQ(AboutViewModel().getLoggedInUser(), "");
    device.signIn("ben");
    Settings::setAPIType(1);
    Database::execute("PRAGMA user_version = 42");
    const AboutViewModel about;
    EXPECT_EQ(about.getLoggedInUser(), "Ben, drives a forklift");
    EXPECT_EQ(about.getLocation(), "OffSite");
    EXPECT_EQ(about.getDatabaseVersion(), "42");
    EXPECT_EQ(about.getOnSiteApiUrl(), device.packhouse.url().toString());
    EXPECT_EQ(about.getDeviceCultureInfo(), "en-US");
    Settings::setAPIType(2);
    EXPECT_EQ(AboutViewModel().getLocation(), "2");
}

TEST(About, ShowsTheNewestErrorsAndForgetsThem)
{
    const FreshDatabase database;
    CrashLog::Clear();
    for (int i = 1; i <= 26; ++i)
        CrashLog::Append(Exception(QString("Error %1.").arg(i)));
    AboutViewModel about;
    about.ShowCrashLog_Clicked();
    EXPECT_TRUE(about.getIsCrashLogVisible());
    EXPECT_LT(about.getCrashLogText().indexOf("Error 26."), about.getCrashLogText().indexOf("Error 2."));
    EXPECT_FALSE(about.getCrashLogText().contains("Error 1."));
    about.ClearCrashLog_Clicked();
    EXPECT_EQ(about.getCrashLogText(), "No errors logged.");
    EXPECT_TRUE(about.getIsCrashLogVisible());
    about.ShowCrashLog_Clicked();
    EXPECT_FALSE(about.getIsCrashLogVisible());
}

using AboutPage = ScreenFixture;

TEST_F(AboutPage, ItsErrorLogCanBeReachedOnAHandheldOnItsSide)
{
    shell.resize({800, 480});
    open("About");
    picture("About");
    tap("btnShowCrashLog");
    (void)shell.window()->grabWindow();
    const QQuickItem *clearing = item("btnClearCrashLog");
    EXPECT_TRUE(QRectF(0, 0, 800, 480).contains(clearing->mapRectToScene(clearing->boundingRect()))) << "not in sight";
    tap("btnClearCrashLog");
    EXPECT_TRUE(shows("No errors logged."));
    picture("About-errors");
}

TEST(About, LeavesUpdatesToWhoeverManagesTheDevices)
{
    PracticeDevice device;
    const auto about = std::make_shared<AboutViewModel>();
    about->CheckUpdates_Clicked();
    EXPECT_EQ(answerNext().message, "Updated Managed by IT, please contact Administrator");
    ASSERT_TRUE(eventually([&] { return about->getIsNotBusy(); }));
    DeviceState::instance().setReported(DeviceState::None);
    about->CheckUpdates_Clicked();
    EXPECT_EQ(answerNext(), (Told{"No Internet access available", "Device Network"}));
    EXPECT_TRUE(eventually([&] { return about->getIsNotBusy(); }));
}
