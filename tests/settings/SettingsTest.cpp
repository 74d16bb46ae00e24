#include "core/dialogs/Dialogs.h"
#include "device/AudioService.h"
#include "device/DataFolder.h"
#include "device/Notices.h"
#include "settings/AppSettingsManager.h"
#include "settings/PipsEnforcementMaterialGroupOption.h"
#include "settings/SettingsUtils.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QSignalSpy>

using namespace Qt::StringLiterals;

class SettingsCatalogue : public testing::Test
{
protected:
    SettingsCatalogue() { Settings::ClearAllData(); }
};

TEST_F(SettingsCatalogue, HoldsItsFirstValuesUntilWrittenAndAfterClearing)
{
    const auto check = [] {
        EXPECT_EQ(Settings::SaveMethod(), 4);
        EXPECT_EQ(Settings::LoggedOutTimer(), u"10"_s);
        EXPECT_FALSE(Settings::Module().isNull());
        EXPECT_TRUE(Settings::TZ_PackTransfer_AutoPopulateOrderOnPalletScan());
        EXPECT_FALSE(Settings::PackTransfer_AutoPopulateOrderOnPalletScan());
        EXPECT_EQ(Settings::LastRefreshTZApplesMasterData(), DateTime(2099, 12, 31));
        EXPECT_EQ(Settings::CurrentUser().Id, -1);
    };
    check();
    Settings::setSaveMethod(0);
    Settings::setLoggedOutTimer(u""_s);
    Settings::setLastRefreshTZApplesMasterData(DateTime(2024, 2, 7, 13, 5, 9));
    CurrentAppUser user;
    user.Id = 7;
    user.Permissions = QStringList{u"enquiry"_s};
    Settings::setCurrentUser(user);
    Settings::setTZ_PackTransfer_AutoPopulateOrderOnPalletScan(false);
    EXPECT_EQ(Settings::SaveMethod(), 0);
    EXPECT_EQ(Settings::LoggedOutTimer(), u""_s);
    EXPECT_EQ(Settings::LastRefreshTZApplesMasterData(), DateTime(2024, 2, 7, 13, 5, 9));
    EXPECT_TRUE(Settings::CurrentUserHasPermission(u"enquiry"_s));
    EXPECT_FALSE(Settings::CurrentUserHasPermission(u"Enquiry"_s));
    EXPECT_FALSE(Settings::TZ_PackTransfer_AutoPopulateOrderOnPalletScan());
    Settings::ClearAllData();
    check();
}

TEST_F(SettingsCatalogue, LayoutFollowsAWorkerThread)
{
    QQmlEngine engine;
    engine.addImportPath(u"qrc:/qt/qml"_s);
    QQmlComponent component(&engine);
    component.setData(
        "import QtQml\nimport Quorvel.Settings\nQtObject { property string site: Settings.SiteCode }", {});
    const std::unique_ptr<QObject> layout(component.create());
    ASSERT_TRUE(layout) << component.errorString().toStdString();

    QSignalSpy changed(&Settings::instance(), &Settings::changedSiteCode);
    std::thread([] {
        Settings::setSiteCode(u"NTH"_s);
        Settings::setSiteCode(u"NTH"_s);
    }).join();
    EXPECT_EQ(changed.count(), 0) << "signals belong to the UI thread";
    EXPECT_TRUE(changed.wait());
    EXPECT_EQ(changed.count(), 1);
    EXPECT_EQ(layout->property("site").toString(), u"NTH"_s);
}

TEST_F(SettingsCatalogue, BackgroundLogKeepsTheNewestEntriesWithinItsLength)
{
    Settings::AddLogMessage(u"not logging"_s);
    EXPECT_EQ(Settings::LogMessageForBackgroundTask(), QStringList());
    Settings::setIsLoggingForBackgroundTask(true);
    for (int i = 1; i <= 300; ++i)
        Settings::AddLogMessage(u"run %1"_s.arg(i));
    const QStringList log = Settings::LogMessageForBackgroundTask();
    EXPECT_TRUE(log.last().startsWith(u"run 300 at "_s));
    EXPECT_LE(log.join(u',').size(), 4000);
    EXPECT_GT(log.join(u',').size(), 3950);
    Settings::AddLogMessage(QString(5000, u'x'));
    EXPECT_EQ(Settings::LogMessageForBackgroundTask(), QStringList());
}

TEST_F(SettingsCatalogue, TickingMaterialGroupsKeepsTheListInOrder)
{
    EXPECT_TRUE(Settings::instance().setProperty(
        "PipsChecklistEnforcementMaterialGroups", QVariant::fromValue(QList{7, 3, 7})));
    PipsEnforcementMaterialGroupOption five(5, u"GA"_s, false);
    five.setIsSelected(true);
    EXPECT_EQ(Settings::PipsChecklistEnforcementMaterialGroups(), (QList{3, 5, 7}));
    PipsEnforcementMaterialGroupOption(7, u"HW"_s, true).setIsSelected(false);
    EXPECT_EQ(Settings::PipsChecklistEnforcementMaterialGroups(), (QList{3, 5}));
}

TEST_F(SettingsCatalogue, NewStartNumberRestartsTheDockets)
{
    Settings::setAutoCreateDocketNumberCurrentNumber(731);
    Settings::setAutoCreateDocketNumberStartNumber(500);
    EXPECT_EQ(Settings::AutoCreateDocketNumberStartNumber(), 500);
    EXPECT_EQ(Settings::AutoCreateDocketNumberCurrentNumber(), 500);
}

TEST_F(SettingsCatalogue, TellWhetherThisIsAKiwifruitPackhouse)
{
    EXPECT_FALSE(Utils::IsKiwiUser());
    Settings::setModule(u"radidar"_s);
    EXPECT_TRUE(Utils::IsKiwiUser());
    Settings::setBackendType(u"BrenmoLogistics"_s);
    EXPECT_FALSE(Utils::IsKiwiUser());
}

TEST_F(SettingsCatalogue, OnlyTheMakersPeopleSeeEveryOption)
{
    const auto signIn = [](const char *userName) {
        CurrentAppUser user;
        user.UserName = QString::fromLatin1(userName);
        Settings::setCurrentUser(user);
    };
    signIn("Harbour ZaZaZezo 2");
    EXPECT_TRUE(Utils::IsOrvanesUser() && Utils::IsOrvanes());
    signIn("RiraZad");
    EXPECT_TRUE(!Utils::IsOrvanesUser() && Utils::IsOrvanes());
    for (const char *userName : {"rirazad2", "zazazez", ""}) {
        signIn(userName);
        EXPECT_FALSE(Utils::IsOrvanes()) << userName;
    }
}

TEST_F(SettingsCatalogue, ErrorsAreSeenAndHeard)
{
    QStringList heard;
    AudioService::setPlayer([&](const QUrl &sound) { heard << sound.fileName(); });
    Utils::ShowSnackbar(u"Sent"_s, false);
    EXPECT_EQ(heard, QStringList());
    Utils::ShowSnackbar(u"Not sent"_s);
    EXPECT_EQ(heard, QStringList{u"error_scan 1.wav"_s});
    ASSERT_TRUE(Dialogs::instance().notice());
    Settings::setErrorScanSound("wrong.mp3");
    AudioService::PlayDefaultRingtone();
    EXPECT_EQ(heard.last(), u"wrong.mp3"_s);
    AudioService::setPlayer({});
    Dialogs::instance().closeAll();
}

TEST(AppSettings, InstallationAddsWhatTheBuildLeavesOpen)
{
    QFile file(dataFolder() + u"/appsettings.json"_s);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write(R"({"JWT": {"Issuer": "packhouse", "Duration": "1"}})");
    file.close();
    const AppSettingsManager &settings = AppSettingsManager::Settings();
    EXPECT_EQ(settings[u"JWT:Duration"_s], u"24"_s);
    EXPECT_EQ(settings[u"JWT:Issuer"_s], u"packhouse"_s);
    EXPECT_EQ(settings[u"JWT:Key:Nothing"_s], u""_s);
    EXPECT_EQ(settings[u""_s], u""_s);
}
