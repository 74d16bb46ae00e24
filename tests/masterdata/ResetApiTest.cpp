#include "database/BOBackendType.h"
#include "masterdata/BOPrinter.h"
#include "masterdata/setup/BOResetApi.h"
#include "settings/CurrentSystem.h"
#include "support/PracticeDevice.h"
#include "support/Told.h"

#include <gtest/gtest.h>

namespace
{
const QString backEnds = "/api/v4/AppSettings/AvailableBackendTypes";
const QString printers = "/api/v4/AppSettings/GeneralPrinters";

struct ResetApi : testing::Test {
    PracticeDevice device;
    Packhouse &packhouse = device.packhouse;

    static void apply(const QList<std::pair<QString, QString>> &settings)
    {
        wire::AppSettingsModel model;
        for (const auto &[key, value] : settings) {
            wire::APISetting &setting = model.Settings.emplaceBack();
            setting.Key = key;
            setting.Value = value;
        }
        BOResetApi::SetAPISettings(model);
    }
};
}

TEST_F(ResetApi, TakesTheBackEndsThatTheServerOffers)
{
    packhouse.data()->backends = {{"tarsel", {"HARB", "HILL"}}, {"empty", {}}};
    EXPECT_TRUE(finished(BOResetApi::GetAvailableBackendTypes()));
    const QList<BackendType> rows = BOBackendType::GetBackendTypes();
    ASSERT_EQ(rows.size(), 2);
    EXPECT_EQ(rows[1].Description, "tarsel HILL");
    EXPECT_EQ(finished(BOPrinter::GetPrinterListAsync()).size(), 4);

    packhouse.data()->backends = {{"empty", {}}, {"radidar", {"HILL"}}};
    EXPECT_TRUE(finished(BOResetApi::GetAvailableBackendTypes()));
    EXPECT_EQ(Utils::currentSystem(), "Tarsel HARB") << "only the operator moves the device";
}

TEST_F(ResetApi, AFailedDownloadTakesNothingAway)
{
    finished(BOResetApi::GetAvailableBackendTypes());
    packhouse.order(backEnds, Fault::answer(500, "out of order"));
    EXPECT_FALSE(finished(BOResetApi::GetAvailableBackendTypes()));
    EXPECT_TRUE(answerNext().message.contains("500"));
    EXPECT_EQ(BOBackendType::GetBackendTypesCount(), 5);
    packhouse.order(backEnds, Fault::answer(200, "[]"));
    EXPECT_TRUE(finished(BOResetApi::GetAvailableBackendTypes()));
    EXPECT_EQ(BOBackendType::GetBackendTypesCount(), 5);

    packhouse.order(printers, Fault::cutShort());
    auto download = BOResetApi::GetAvailableBackendTypes();
    EXPECT_NE(answerNext().message, "");
    finished(std::move(download));
    EXPECT_EQ(finished(BOPrinter::GetPrinterListAsync()).size(), 4);

    Settings::setPreventPrinterOverwrite(true);
    const qsizetype before = packhouse.requests(printers).size();
    finished(BOResetApi::SavePrinterInfo());
    EXPECT_EQ(packhouse.requests(printers).size(), before);
}

TEST_F(ResetApi, CopiesTheServersSettings)
{
    apply({{"APIType", "1"}, {"ByPassSSL", "TRUE"}, {"mapsfolder", "wrong case"}, {"Unheard of", "x"}});
    EXPECT_EQ(Settings::APIType(), 1);
    EXPECT_TRUE(Settings::ByPassSSL());
    EXPECT_EQ(Settings::MapsFolder(), "");

    apply({{"MapsFolder", "maps"}, {"APIType", "none"}, {"APIVersion", "9"}});
    EXPECT_EQ(Settings::MapsFolder(), "maps");
    EXPECT_EQ(Settings::APIType(), 1);
    EXPECT_EQ(Settings::APIVersion(), "") << "what follows a damaged value isn't trusted";

    packhouse.order("/api/v4/AppSettings",
        Fault::answer(200, R"({"settings":[{"key":"MapsFolder","value":"new"}],"errorMessage":"Half of them"})"));
    finished(BOResetApi::AssignApiSettingAsync());
    EXPECT_EQ(answerNext().message, "Enquiry Error:\r\nHalf of them");
    EXPECT_EQ(Settings::MapsFolder(), "new");
}

TEST_F(ResetApi, TheAddressOfThePrintServiceFollowsTheServerUntilTheOperatorSetsAnother)
{
    const auto addressAfter = [](const char *sent) {
        apply({{"TarselPackOnlineIPAddress", sent}});
        return Settings::TarselPackOnlineIPAddress();
    };
    EXPECT_EQ(addressAfter("10.0.0.1"), "10.0.0.1");
    EXPECT_EQ(addressAfter("10.0.0.2"), "10.0.0.2");
    Settings::setTarselPackOnlineIPAddress("10.0.0.9");
    EXPECT_EQ(addressAfter("10.0.0.2"), "10.0.0.9");
    EXPECT_EQ(addressAfter(""), "10.0.0.9");
    Settings::setPackOnlineIPAddressOfServer(""); // as an earlier version leaves it, which never kept a typed one
    EXPECT_EQ(addressAfter("10.0.0.3"), "10.0.0.3");
}

TEST_F(ResetApi, KnowsWhetherAServerAnswers)
{
    const auto check = [](const QString &address) { return BOResetApi::UrlIsValid(address); };
    const QString home = "/api/v4/Home";
    const QString address = packhouse.url().toString();
    device.signIn("ben");
    EXPECT_TRUE(finished(check(address + "/")));
    EXPECT_FALSE(packhouse.requests(home).last().headers.contains("authorization")) << "it may be anyone's server";

    packhouse.order(home, Fault::answer(206));
    EXPECT_FALSE(finished(check(address)));
    EXPECT_FALSE(Dialogs::instance().current());

    packhouse.order(home, Fault::answer(404));
    auto missing = check(address);
    const Told told = answerNext();
    EXPECT_EQ(told.title, "API Address");
    EXPECT_TRUE(told.message.startsWith("The address (resource) does not exist."));
    EXPECT_FALSE(finished(std::move(missing)));

    auto closed = check("http://127.0.0.1:1");
    EXPECT_EQ(answerNext().title, "Invalid Web API Address");
    EXPECT_FALSE(finished(std::move(closed)));

    auto incomplete = check("packhouse");
    EXPECT_TRUE(answerNext().message.startsWith("Scan or type the whole address"));
    EXPECT_FALSE(finished(std::move(incomplete)));
}
