#include "core/dialogs/Dialogs.h"
#include "database/Rows.h"
#include "device/CrashLog.h"
#include "masterdata/Masterdata.h"
#include "masterdata/setup/BOResetApi.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"

#include <gtest/gtest.h>

namespace
{
using Sent = QList<std::pair<QString, QString>>;

struct GlobalSettings : testing::Test {
    PracticeDevice device;

    GlobalSettings()
    {
        device.signIn("anna");
        CrashLog::Clear();
    }

    void order(const Sent &settings)
    {
        const auto list = practice::Json::array(settings, [](const auto &setting) {
            return practice::Json::object({{"key_Name", setting.first}, {"key_Value", setting.second}});
        });
        device.packhouse.order("/api/v4/Masterdata/MasterGlobalQuorvelSettings",
            Fault::answer(practice::Json::object({{"hash", "new"}, {"globalSettingsList", list}})));
    }
    void download(const Sent &settings)
    {
        order(settings);
        finished(Masterdata::GetGlobalSettingsMasterData());
    }
};
}

TEST_F(GlobalSettings, AreWrittenIntoThoseOfTheDeviceEachTime)
{
    const Sent settings{{"General_RetryFrequency", "45"}, {"DiZide_PalletISOCheck", "True"},
        {"General_UserTimeOut", "25"}, {"Location_LostRooms", "3"}, {"Location_DamagedRooms", ""},
        {"Misc_TarselPrintOnlineIPAddress", "10.0.0.1"}, {"Misc_WarmRoom", "1"}, {"NobodyKnowsIt", "1"}, {"71", "33"},
        {"101", "1"}, {"Loadout_PipsChecklistEnforcement", " 12,x,7 ,"}};
    for (int i = 0; i < 2; ++i) {
        Settings::setTaskTimerFrequency(1);
        Settings::setDamagedPalletRoomId(8);
        download(settings);
        EXPECT_EQ(Settings::TaskTimerFrequency(), 45);
        EXPECT_TRUE(Settings::DiZidePalletISOCheck());
        EXPECT_EQ(Settings::LoggedOutTimer(), "25");
        EXPECT_EQ(Settings::LostPalletRoomId(), 3);
        EXPECT_EQ(Settings::DamagedPalletRoomId(), 8);
        EXPECT_EQ(Settings::MaxLocationHistory(), 33) << "named by its number";
        EXPECT_EQ(Settings::PipsChecklistEnforcementMaterialGroups(), (QList<int>{12, 7}));
        EXPECT_EQ(Settings::TarselPackOnlineIPAddress(), i == 0 ? "10.0.0.1" : "10.0.0.2");
        Settings::setTarselPackOnlineIPAddress("10.0.0.2");
    }
    const auto version = Rows<MasterdataVersion>().first();
    EXPECT_EQ(version->Type, "GlobalSettings");
    EXPECT_TRUE(version->Hash.isEmpty() && !version->Hash.isNull());
}

TEST_F(GlobalSettings, AddressOfThePrintServiceFollowsThemWhereTheServerNamesNoneBeforeTheSignIn)
{
    Settings::setTarselPackOnlineIPAddress("10.0.0.1"); // by an older client
    for (const QString address : {"10.0.0.1", "10.0.0.2"}) {
        BOResetApi::SetPackOnlineIPAddress("");
        download({{"Misc_TarselPrintOnlineIPAddress", address}});
        EXPECT_EQ(Settings::TarselPackOnlineIPAddress(), address);
    }
}

TEST_F(GlobalSettings, OneThatCannotBeReadSpoilsNoOther)
{
    Settings::setBinTipType(2);
    Settings::setTaskTimerFrequency(1);
    download({{"DiZide_SelectivePrintOnFullDestination", "perhaps"}, {"General_RetryFrequency", "often"},
        {"Bin_BinTipType", "fast"}, {"Location_MaxLocationHistory", "12"}});
    EXPECT_TRUE(Settings::HiDeCubeSelectivePrintOnFullDestination());
    EXPECT_EQ(Settings::TaskTimerFrequency(), 30);
    EXPECT_EQ(Settings::BinTipType(), 2);
    EXPECT_EQ(Settings::MaxLocationHistory(), 12);
    EXPECT_TRUE(CrashLog::ReadForDisplay(1).contains("Error in GetGlobalSettingsMasterData: Bin_BinTipType \"fast\""));
}

TEST_F(GlobalSettings, ProduceAndMaterialGroupAreNamedByTheirNumbers)
{
    download({{"General_DefaultProduceID", "2"}});
    EXPECT_EQ(Settings::DefaultProduceCode(), "") << "the device knows no produce yet";
    finished(Masterdata::GetMaterialGroupMasterDataNoUI());
    for (const auto &[id, code] : {std::pair("2", "APPL"), {"9", "KIWI"}, {"none", "KIWI"}}) {
        download({{"General_DefaultProduceID", QString::fromLatin1(id)}, {"General_DefaultMaterialGroupID", "12"}});
        EXPECT_EQ(Settings::DefaultProduceCode(), code) << id;
        EXPECT_EQ(Settings::DefaultMaterialGroupCode(), "ORCHARD");
    }
}

TEST_F(GlobalSettings, AFailureNamesTheDownload)
{
    device.packhouse.order("/api/v4/Masterdata/MasterGlobalQuorvelSettings", Fault::answer(500));
    EXPECT_TRUE(failure(Masterdata::GetGlobalSettingsMasterData())
                    .startsWith("Error in GetGlobalSettingsMasterData:  The HTTP status code of the "
                                "response was not expected (500)."));
    EXPECT_EQ(Dialogs::instance().busyText(), QString());
}
