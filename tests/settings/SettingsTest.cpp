#include "settings/Settings.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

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
    };
    check();
    Settings::setSaveMethod(0);
    Settings::setLoggedOutTimer(u""_s);
    Settings::setTZ_PackTransfer_AutoPopulateOrderOnPalletScan(false);
    EXPECT_EQ(Settings::SaveMethod(), 0);
    EXPECT_EQ(Settings::LoggedOutTimer(), u""_s);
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
