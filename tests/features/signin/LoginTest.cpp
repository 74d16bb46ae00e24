#include "core/async/TaskTimer.h"
#include "database/BOBackendType.h"
#include "design/theme/ApplicationResources.h"
#include "device/Crashes.h"
#include "device/DataFolder.h"
#include "features/signin/LoginPage.h"
#include "masterdata/Refresh.h"
#include "masterdata/tables/MasterdataSite.h"
#include "support/Eventually.h"
#include "support/KeptPin.h"
#include "support/KilledClient.h"
#include "support/Kills.h"
#include "support/NamedPage.h"
#include "support/PracticeDevice.h"
#include "support/Requests.h"
#include "support/Shell.h"
#include "support/Told.h"

#include <gtest/gtest.h>

#include <QDirIterator>
#include <QLoggingCategory>
#include <QScopedValueRollback>

#include <semaphore>

static const PageEntry homePage = NamedPage::entry("MainPageNavigator");
static const PageEntry addressPage = NamedPage::entry("WebAPIUrl");

namespace
{
const QString loginPath = "/api/v4/Login";

struct Login : testing::Test {
    PracticeDevice device;
    Packhouse &packhouse = device.packhouse;
    std::shared_ptr<LoginPage> page;
    LoginViewModel *viewModel = nullptr;

    Login() { open(); }
    ~Login() override
    {
        Navigator::instance().closeAll();
        TaskTimer::instance().stop();
    }

    void open()
    {
        page = std::make_shared<LoginPage>();
        viewModel = page->viewModel();
        Navigator::instance().setRoot(page);
        EXPECT_TRUE(idle());
    }
    bool idle() const
    {
        return eventually([this] { return viewModel->getIsNotBusy(); });
    }
    void enter(const QString &userName, const QString &password)
    {
        viewModel->setUserName(userName);
        viewModel->setPassword(password);
        viewModel->LoginPage_Command();
    }
    void enterPin(const QString &pin, const QString &userName = {})
    {
        viewModel->setLoginWithPassword(false);
        if (!viewModel->getIsVisibleUserName())
            viewModel->OnLoginModeChanged();
        viewModel->setUserName(userName);
        viewModel->setPin(pin);
        viewModel->LoginPage_Command();
    }
    static bool isHome()
    {
        return eventually([] { return topPage() == "MainPageNavigator"; });
    }
    /// Signs somebody in and comes back for the next.
    void beforeThat(const QString &userName, const QString &pin)
    {
        device.signIn(userName);
        keepPin(userName, pin);
        Settings::setCurrentUser(CurrentAppUser());
    }
};
}

TEST_F(Login, OffersTheServersBackEnds)
{
    EXPECT_EQ(viewModel->getBackendTypesLookup().size(), 5);
    EXPECT_TRUE(viewModel->getIsModuleVisible());
    EXPECT_EQ(viewModel->getSelectedBackendTypeLookup()->getDescription(), "Tarsel HARB");
    EXPECT_EQ(Settings::BackendUrlVersion(), "7.1");

    Rows<BackendType>().where(&BackendType::SiteCode, "HILL").set(&BackendType::Offsite, true);
    const auto choose = [this](int row) {
        viewModel->setSelectedBackendTypeLookup(viewModel->getBackendTypesLookup()[row].get());
        viewModel->ShowHideSwitch_Command();
        EXPECT_TRUE(idle());
    };
    choose(2);
    EXPECT_EQ(Settings::Module(), "Radidar");
    EXPECT_EQ(Settings::BackendType(), "Radidar");
    EXPECT_EQ(Settings::SiteCode(), "HILL");
    EXPECT_EQ(Settings::APIType(), 1);
    choose(0);
    EXPECT_EQ(Settings::APIType(), 0);

    viewModel->setSelectedBackendTypeLookup(nullptr);
    enter("ben", "berry");
    EXPECT_EQ(answerNext(), (Told{"Login", "Module is required"}));
}

TEST(Start, WithoutANetworkTheSignInIsReadyAtOnce)
{
    if (kills::folder().isEmpty()) { // only a client that has just started hasn't been told of the network
        const QTemporaryDir folder;
        KilledClient client(folder.path());
        EXPECT_TRUE(client.endsWell()) << client.lastWords();
        return;
    }
    const FreshDatabase database;
    const Packhouse packhouse;
    Settings::setOnSiteAPIUrl(packhouse.url().toString());
    const auto page = std::make_shared<LoginPage>();
    Navigator::instance().setRoot(page);
    EXPECT_TRUE(page->viewModel()->getIsBusy());
    setOnline(false);
    EXPECT_TRUE(eventually([&] { return page->viewModel()->getIsNotBusy(); }));
    EXPECT_EQ(packhouse.requests().size(), 0);
    EXPECT_FALSE(Dialogs::instance().current());
    Navigator::instance().closeAll();
}

TEST_F(Login, AListThatLacksTheDevicesOwnSystemMovesNobody)
{
    const auto all = packhouse.data()->backends;
    Settings::setSiteCode("HILL");
    packhouse.data()->backends = {{"Tarsel", {"HARB"}}};
    open();
    EXPECT_EQ(answerNext().message,
        "The server does not offer Tarsel HILL at the moment. If this device works elsewhere now, please choose "
        "where.");
    EXPECT_TRUE(viewModel->getIsModuleVisible());
    enter("ben", "berry");
    EXPECT_EQ(answerNext(), (Told{"Login", "Module is required"}));
    EXPECT_EQ(Settings::SiteCode(), "HILL");

    packhouse.data()->backends = all;
    open();
    EXPECT_EQ(viewModel->getSelectedBackendTypeLookup()->getDescription(), "Tarsel HILL");
}

TEST_F(Login, AboutIsReadAndClosedWithoutLosingWhatWasTyped)
{
    Shell shell;
    shell.tap("txtUsername");
    shell.keys("anna");
    shell.picture("SignIn");
    shell.tap("lblAbout");
    ASSERT_TRUE(viewModel->getCanShowPopup());
    shell.picture("SignInAbout");
    shell.tap(shell.findAnywhere("btnClose"));
    EXPECT_FALSE(viewModel->getCanShowPopup());
    EXPECT_EQ(viewModel->getUserName(), "anna");
    EXPECT_EQ(shell.warnings(), QString());
    Navigator::instance().closeAll();
}

TEST_F(Login, TellsWhyNobodyGotIn)
{
    const QString lockedOut
        = "You have been locked out due to too many unsuccessful logins. Please contact your admin.";
    const struct {
        const char *userName, *password;
        std::optional<Fault> fault;
        Told told;
    } table[] = {
        {"ben", "Berry", {}, {"Login Error", "Incorrect user name or password"}},
        {"carl", "cherry", {}, {"Login Error", lockedOut}},
        {"emil", "elder", {}, {"Login Error", BOAppUser::NoPermissions}},
        {"ben", "berry", Fault::answer(503),
            {"Login Error 503",
                "The web API service is not available.\nMake sure the device is still connected to the "
                "network."}},
        {"ben", "berry", Fault::answer(200, "<html>Coffee?</html>"), {"Login Error 200", {}}},
        {"ben", "berry", Fault::storedThenHangUp(), {"Login Error", {}}},
    };
    for (const auto &row : table) {
        if (row.fault)
            packhouse.order(loginPath, *row.fault);
        enter(row.userName, row.password);
        Told told = answerNext();
        told.message.remove('\r');
        EXPECT_EQ(told.title, row.told.title);
        EXPECT_TRUE(row.told.message.isEmpty() ? !told.message.isEmpty() : told.message == row.told.message)
            << told.message.toStdString();
        EXPECT_TRUE(idle());
        EXPECT_EQ(viewModel->getUserName(), row.userName) << "so that they can try again";
        EXPECT_EQ(Settings::CurrentUser().Id, -1);
    }
    DeviceState::instance().setReported(DeviceState::None);
    enter("dora", "date");
    EXPECT_EQ(answerNext(),
        (Told{"Login Error",
            "'dora' has never logged into this device. Please try again or connect to the "
            "internet."}));
    EXPECT_EQ(Navigator::instance().current(), page.get());
}

TEST_F(Login, LeadsHomeOnlineAndThenOffline)
{
    Settings::setIsAllowToSendLoadout(true);
    enter("ben", "berry");
    viewModel->LoginPage_Command();
    ASSERT_TRUE(isHome());
    EXPECT_EQ(packhouse.requests(loginPath).size(), 1) << "Return and the button came together";
    EXPECT_EQ(Settings::CurrentUser().UserName, "ben");
    EXPECT_EQ(Settings::CollectionCompanyName(), "Harbour Fruit");
    EXPECT_FALSE(Settings::IsAllowToSendLoadout());
    EXPECT_TRUE(TaskTimer::instance().isRunning());
    EXPECT_EQ(Dialogs::instance().busyText(), "");

    DeviceState::instance().setReported(DeviceState::None);
    open();
    enter("ben", "berry");
    ASSERT_TRUE(isHome());
    EXPECT_EQ(packhouse.requests(loginPath).size(), 1);
}

TEST_F(Login, AnExpiredTokenBothersNobodyHere)
{
    packhouse.data()->tokenLifetime = std::chrono::seconds(-1);
    device.signIn("dora");
    const qsizetype before = packhouse.requests(loginPath).size();
    open();
    EXPECT_FALSE(Dialogs::instance().current());
    EXPECT_EQ(packhouse.requests(loginPath).size(), before);
    EXPECT_EQ(viewModel->getBackendTypesLookup().size(), 5);
}

TEST_F(Login, OpensNothingOnceItsPageIsGone)
{
    std::binary_semaphore answer(0);
    packhouse.served = [&](const practice::Request &request, int) {
        if (request.path == loginPath)
            answer.acquire();
    };
    enter("ben", "berry");
    EXPECT_TRUE(eventually([this] { return !packhouse.requests(loginPath).isEmpty(); }));
    Navigator::instance().setRoot(std::make_shared<LoginPage>());
    answer.release();
    EXPECT_TRUE(idle());
    EXPECT_EQ(topPage(), "");
    EXPECT_EQ(Settings::CurrentUser().Id, -1);
    EXPECT_FALSE(Dialogs::instance().current());
}

TEST_F(Login, NothingThatWasSentComesBackOut)
{
    const QString password = R"(4"p+l\e😀)";
    const QStringList spellings{password, R"(4\"p+l\\e😀)", R"(4\u0022p\u002Bl\\e\uD83D\ude00)", R"(4\\\"p+l\\\\e😀)",
        "4&quot;p+l\\e&#128512;", R"(4\u0026quot;p&#x2B;l\\e😀)", "4%22p%2bl%5Ce%F0%9F%98%80",
        QString::fromLatin1(password.toUtf8().toBase64().chopped(2))};
    for (const QString &spelling : spellings) {
        const QString refusal = "request was: <" + spelling + ">";
        packhouse.order(loginPath, Fault::answer(500, refusal.toUtf8()));
        packhouse.order(loginPath, practice::Fault::answer(practice::Json::object({{"errorMessage", refusal}})));
        for (int answer = 0; answer < 2; ++answer) {
            enter("anna", password);
            const QString told = answerNext().message;
            EXPECT_TRUE(told.contains("request was: <…>")) << told.toStdString();
            EXPECT_TRUE(idle());
        }
    }
    const QString log = CrashLog::ReadForDisplay(100);
    EXPECT_EQ(log.count("request was: <…>"), log.count("request was"));
    EXPECT_GE(log.count("request was"), spellings.size());
}

TEST_F(Login, WorksWithAPin)
{
    beforeThat("anna", "1111");
    beforeThat("ben", "2222");
    enterPin("9999");
    EXPECT_EQ(answerNext(), (Told{"Login Error", "PIN No. not found"}));
    EXPECT_TRUE(idle());
    enterPin("1111");
    ASSERT_TRUE(isHome());
    EXPECT_EQ(Settings::CurrentUser().UserName, "anna") << "not who came last";
    EXPECT_EQ(packhouse.requests(loginPath).last().json()["password"].toString(), "apple");

    beforeThat("dora", "2222"); // has ben's PIN
    DeviceState::instance().setReported(DeviceState::None);
    open();
    enterPin("2222");
    EXPECT_EQ(answerNext(), (Told{"Login Error", "Please enter username with PIN"}));
    EXPECT_TRUE(idle());
    EXPECT_TRUE(viewModel->getIsVisibleUserName());
    enterPin("2222", "ben");
    ASSERT_TRUE(isHome());
    EXPECT_EQ(Settings::CurrentUser().UserName, "ben");
}

TEST_F(Login, APinDoesNotOpenWhatTheServerHasClosed)
{
    beforeThat("ben", "2222");
    packhouse.data()->user("ben")->password = "blueberry";
    enterPin("2222");
    EXPECT_EQ(answerNext(), (Told{"Login Error", "Incorrect user name or password"}));
    EXPECT_TRUE(idle());
    EXPECT_EQ(Navigator::instance().current(), page.get());
}

TEST_F(Login, BringsTheMasterdataFirst)
{
    enter("ben", "berry");
    EXPECT_TRUE(isHome());
    EXPECT_GT(Rows<MasterdataSite>().count(), 0);
    DeviceState::instance().setReported(DeviceState::None);
    open();
    enter("ben", "berry");
    EXPECT_TRUE(isHome());
    EXPECT_EQ(packhouse.requests("/api/v4/MasterdataMaterialGroup").size(), 1) << "offline the device has what it has";
}

namespace
{
struct OperatorsArea {
    const char *name, *path, *system, *userName, *password;
    /// The server may have none, and says so.
    bool canDoWithout = false;
};
struct Failing {
    const char *name;
    Fault fault;
};

/// An area of the masterdata, how it fails at the sign-in, and whether the device has it from an earlier one.
struct LoginWithoutNews : Login, testing::WithParamInterface<std::tuple<OperatorsArea, Failing, bool>> {
};
}

TEST_P(LoginWithoutNews, StopsOnlyWhoseDeviceHasNothingOfTheArea)
{
    const auto &[area, failing, isOnDevice] = GetParam();
    const QString path = area.path;
    const auto signIn = [&, area = area] {
        const auto &systems = viewModel->getBackendTypesLookup();
        const int system = systems.indexIf([&](const auto &each) { return each->getDescription() == area.system; });
        viewModel->setSelectedBackendTypeLookup(systems[system].get());
        viewModel->ShowHideSwitch_Command();
        EXPECT_TRUE(idle());
        enter(area.userName, area.password);
    };
    if (isOnDevice) {
        signIn();
        ASSERT_TRUE(isHome());
        EXPECT_TRUE(idle());
        Settings::setIsFirstTimeRun(true); // or the rework lists aren't asked for
        open();
    }

    const bool isSilent = failing.fault.delivery == Fault::Never;
    const QScopedValueRollback limit(Refresh::Limit, std::chrono::milliseconds(isSilent ? 500 : 20'000));
    packhouse.order(path, failing.fault);
    signIn();
    const bool isRefusal = failing.name == std::string("Refusal");
    if (isOnDevice || (isRefusal && area.canDoWithout)) {
        ASSERT_TRUE(isHome());
        if (isSilent)
            EXPECT_TRUE(Dialogs::instance().notice()->message.contains("as this device last had them"));
        else
            EXPECT_EQ(answerNext().title, "Master Data");
        QCoreApplication::processEvents(); // the alert's end
        if (area.name == std::string("Rework"))
            EXPECT_EQ(Settings::IsFirstTimeRun(), !isSilent) << "the next sign-in asks again";
        return;
    }
    if (isSilent) {
        EXPECT_TRUE(eventually([&] { return !packhouse.requests(path).isEmpty(); }));
        timeOutRequests(path);
    }
    EXPECT_TRUE(answerNext().title.startsWith("Login Error"));
    EXPECT_TRUE(idle());
    EXPECT_EQ(Navigator::instance().current(), page.get());
    signIn();
    EXPECT_TRUE(isHome()) << "the next time";
}

INSTANTIATE_TEST_SUITE_P(Each, LoginWithoutNews,
    testing::Combine(
        testing::Values(
            OperatorsArea{"MaterialGroups", "/api/v4/MasterdataMaterialGroup", "Tarsel HARB", "ben", "berry"},
            OperatorsArea{"Rework", "/api/v4/Masterdata/MasterdataRework", "Tarsel HARB", "ben", "berry", true},
            OperatorsArea{"GlobalSettings", "/api/v4/Masterdata/MasterGlobalQuorvelSettings", "Tarsel HARB", "ben",
                "berry", true},
            OperatorsArea{"Printers", "/api/v4/PrintCustomerLabels/getTarselPrinterGroups", "International HARB",
                "olga", "olive"}),
        testing::Values(Failing{"Status", Fault::answer(500)},
            Failing{"Refusal", Fault::answer(200, R"({"errorMessage":"Closed for stocktaking"})")},
            Failing{"Silence", Fault::silence()}, Failing{"NoList", Fault::answer(200, R"({"hash":"new"})")}),
        testing::Bool()),
    [](const auto &info) {
        return std::string(std::get<0>(info.param).name) + std::get<1>(info.param).name
            + (std::get<2>(info.param) ? "OnDevice" : "AtFirst");
    });

TEST_F(Login, LetsTheMakersStaffFilterCombos)
{
    practice::User staff = *packhouse.data()->user("ben");
    staff.userName = "ZaZazezo";
    staff.id = 99;
    packhouse.data()->users << staff;
    Settings::setIsAllowComboboxFiltering(true);
    enter("ZaZazezo", "berry");
    ASSERT_TRUE(isHome());
    EXPECT_TRUE(eventually([] { return ApplicationResources::instance().getAllowFiltering(); }));
    open();
    enter("ben", "berry");
    ASSERT_TRUE(isHome());
    EXPECT_TRUE(eventually([] { return !ApplicationResources::instance().getAllowFiltering(); }));
}

TEST_F(Login, AsksBeforeTheServerIsChanged)
{
    viewModel->OnResetApiButton_Clicked();
    EXPECT_EQ(answerNext(false).title, "Reset URL");
    QCoreApplication::processEvents();
    EXPECT_EQ(Navigator::instance().current(), page.get());
    viewModel->OnResetApiButton_Clicked();
    answerNext();
    EXPECT_TRUE(eventually([] { return topPage() == "WebAPIUrl"; }));
    EXPECT_EQ(Settings::OnSiteAPIUrl(), packhouse.url().toString()) << "until another one has answered";
}

TEST_F(Login, KeepsPasswordAndTokensToItself)
{
    static QByteArray logged;
    logged.clear();
    QLoggingCategory::setFilterRules("quorvel.*=true");
    const auto before = qInstallMessageHandler(
        [](QtMsgType, const QMessageLogContext &, const QString &text) { logged += text.toUtf8() + '\n'; });

    packhouse.data()->user("ben")->password = "Marker-of-a-password";
    packhouse.order(loginPath, Fault::answer(500));
    enter("ben", "Marker-of-a-password");
    answerNext();
    EXPECT_TRUE(idle());
    enter("ben", "Marker-of-a-password");
    EXPECT_TRUE(isHome());
    const CurrentAppUser user = Settings::CurrentUser();
    Crashes::TrackError(Exception("Something went wrong"));
    finishJobs(std::chrono::seconds(30));
    qInstallMessageHandler(before);
    QLoggingCategory::setFilterRules({});

    QMap<QString, QByteArray> places{{"log", logged}};
    QStringList files{"/proc/self/cmdline"};
    for (const QString &folder : {dataFolder(), device.database.folder.path()})
        for (QDirIterator file(folder, QDir::Files, QDirIterator::Subdirectories); file.hasNext();)
            files << file.next();
    for (const QString &name : std::as_const(files)) {
        QFile file(name);
        EXPECT_TRUE(file.open(QIODevice::ReadOnly)) << name.toStdString();
        places[name] = file.readAll();
    }
    EXPECT_GE(files.size(), 4) << "settings, database, crash log and command line";
    for (const QString &secret : {user.Password, user.AccessToken, user.RearEndToken}) {
        ASSERT_GE(secret.size(), 20);
        for (const QByteArray &form : {secret.toUtf8(), secret.toUtf8().toBase64().chopped(4)})
            for (auto place = places.cbegin(); place != places.cend(); ++place)
                EXPECT_FALSE(place->contains(form)) << place.key().toStdString();
    }
}
