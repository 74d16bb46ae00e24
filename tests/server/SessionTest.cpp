#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "database/BOBackGroundTaskLogger.h"
#include "database/Rows.h"
#include "device/CrashLog.h"
#include "packhouse/Token.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/LoginClient.h"
#include "server/session/JsonWebToken.h"
#include "server/TimeLimit.h"
#include "support/Eventually.h"
#include "support/InZone.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"
#include "support/Requests.h"
#include "support/RevokedTokens.h"
#include "support/Told.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QLoggingCategory>
#include <QTimer>

#include <semaphore>

using namespace std::chrono_literals;

namespace
{
const QString loginPath = "/api/v4/Login";

struct AnyPage : Page {
    QUrl layout() const override { return {}; }
};

/// An operator is signed in and works, but the tokens are over.
struct ExpiredSession : testing::Test {
    PracticeDevice device;
    Packhouse &packhouse = device.packhouse;

    ExpiredSession()
    {
        packhouse.data()->tokenLifetime = -1s;
        device.signIn("ben");
        packhouse.data()->tokenLifetime = 1h;
    }
    ~ExpiredSession() override { Navigator::instance().closeAll(); }

    static QCoro::Task<wire::PalletPacks> work() { return EnquiryClient().GetPalletPacksAsync("10000002"); }
    /// Sign-ins since the operator's own.
    qsizetype signIns() const { return packhouse.requests(loginPath).size() - m_before; }
    static bool promptIsOpen()
    {
        return eventually([] { return Dialogs::instance().current(); });
    }

protected:
    qsizetype m_before = 1;
};

/// The session is over by the client's clock, or the server alone knows that it is.
struct EndedSession : ExpiredSession, testing::WithParamInterface<const char *> {
    const bool isRevoked = GetParam() == std::string("TheServer");

    EndedSession()
    {
        if (!isRevoked)
            return;
        device.signIn("ben");
        ++m_before;
        revokeTokens(packhouse);
    }
};

INSTANTIATE_TEST_SUITE_P(
    By, EndedSession, testing::Values("TheClock", "TheServer"), [](const auto &info) { return info.param; });
}

TEST_P(EndedSession, IsRenewedOnceForAllWhoWait)
{
    auto busy = std::make_shared<BusyMessage>("Retrieving pallet data, please wait...");
    BaseSwaggerClient::Progress = busy;
    auto first = work();
    auto second = work();
    EXPECT_EQ(finished(std::move(first)).Packs.size(), 2);
    EXPECT_EQ(finished(std::move(second)).Packs.size(), 2);
    finished(work());
    EXPECT_EQ(signIns(), 1);
    EXPECT_NE(Dialogs::instance().busyText(), "") << "a page that lies open looks as if its work were done";
    const CurrentAppUser user = Settings::CurrentUser();
    EXPECT_EQ(packhouse.requests().last().headers["authorization"], "bearer " + user.AccessToken.toUtf8());
    EXPECT_EQ(user.Password, "berry");
    EXPECT_EQ(user.Permissions, QStringList({"Enquiry", "Locations"}));
}

TEST_F(ExpiredSession, IsRenewedOnlyWhenItHelps)
{
    const QDateTime now = QDateTime::currentDateTime();
    const QString over = QString::fromLatin1(practice::token::issue("ben", now.addSecs(-1)));
    const QString valid = QString::fromLatin1(practice::token::issue("ben", now.addSecs(60)));
    const struct {
        QString accessToken, rearEndToken;
        DeviceState::NetworkAccess network;
        int signIns;
    } table[] = {
        {valid, valid, DeviceState::Internet, 0},
        {valid, "", DeviceState::Internet, 0},
        {"", over, DeviceState::Internet, 1}, // once the server has refused it
        {over, over, DeviceState::ConstrainedInternet, 0},
        {over, over, DeviceState::None, 0},
        {"rubbish", "", DeviceState::Internet, 0},
        {valid, over, DeviceState::Internet, 1},
        {over, valid, DeviceState::Internet, 1},
    };
    for (const auto &row : table) {
        CurrentAppUser user = Settings::CurrentUser();
        user.AccessToken = row.accessToken;
        user.RearEndToken = row.rearEndToken;
        Settings::setCurrentUser(user);
        DeviceState::instance().setReported(row.network);
        const auto before = signIns();
        failure(work());
        EXPECT_EQ(signIns() - before, row.signIns) << &row - table;
    }
}

TEST_P(EndedSession, AsksForThePasswordWhenItHasChanged)
{
    packhouse.data()->user("ben")->password = "blueberry";
    const auto busy = std::make_shared<BusyMessage>("Retrieving pallet data, please wait...");
    BaseSwaggerClient::Progress = busy;
    auto cancelled = work();
    auto waiting = work();
    ASSERT_TRUE(promptIsOpen());
    EXPECT_EQ(Dialogs::instance().busyText(), "");
    EXPECT_TRUE(Settings::IsUnAuthorizedLogin());
    EXPECT_EQ(Dialogs::instance().current()->title, "Credential Expired: Please login again ");
    Dialogs::instance().current()->cancel();
    const QString refusal = failure(std::move(cancelled));
    EXPECT_TRUE(refusal.contains("Please log out then back in")) << refusal.toStdString();
    EXPECT_EQ(failure(std::move(waiting)), refusal);
    EXPECT_EQ(signIns(), 1) << "the refused one; cancelling sends nothing";
    EXPECT_TRUE(Settings::IsUnAuthorizedLogin());

    auto typed = work();
    ASSERT_TRUE(promptIsOpen());
    EXPECT_EQ(signIns(), 1) << "a password refused again and again locks its owner out";
    Dialogs::instance().current()->confirm("blueberri");
    EXPECT_EQ(answerNext().message, "Incorrect user name or password");
    ASSERT_TRUE(promptIsOpen()) << "once more";
    Dialogs::instance().current()->confirm("blueberry");
    EXPECT_EQ(finished(std::move(typed)).Packs.size(), 2);
    EXPECT_FALSE(Settings::IsUnAuthorizedLogin());
    EXPECT_EQ(Settings::CurrentUser().Password, "blueberry");
}

TEST_F(ExpiredSession, NobodyWaitsTenMinutesForASignInWhoseAnswerIsLost)
{
    packhouse.order(loginPath, Fault::storedThenSilence());
    auto signIn = BOAppUser::LogIn("ben", "berry");
    ASSERT_TRUE(eventually([] { return !waitingRequests(loginPath).isEmpty(); }));
    const auto *clock = waitingRequests(loginPath).first()->findChild<QTimer *>();
    EXPECT_LE(clock->intervalAsDuration(), 1min);
    timeOutRequests();
    EXPECT_EQ(failure(std::move(signIn)), "The server did not answer in time.");
}

TEST_F(ExpiredSession, BeginsOnTheServerForWhoGotInOfflineWithoutTokens)
{
    Rows<AppUser>().set(&AppUser::AccessToken, QString("unreadable"));
    Settings::setCurrentUser(finished(BOAppUser::LoadAppUser("ben", "berry")));
    EXPECT_EQ(finished(work()).Packs.size(), 2);
    EXPECT_EQ(signIns(), 1);
}

TEST_F(ExpiredSession, RefusalIsAnnouncedOnRequest)
{
    packhouse.data()->user("ben")->password = "blueberry";
    Settings::setIsLoggingForBackgroundTask(true);
    Settings::setIsBackgroundWorkerOn(true);
    auto client = BaseSwaggerClient::GetClient(false, true);
    ASSERT_TRUE(promptIsOpen());
    ASSERT_TRUE(Dialogs::instance().notice());
    EXPECT_EQ(Dialogs::instance().notice()->message, "Invalid Credential: Please login again");
    Dialogs::instance().current()->cancel();
    finished(std::move(client));
    EXPECT_TRUE(eventually([] {
        return finished(BOBackGroundTaskLogger::GetLogMessages(BOBackGroundTaskLogger::Error))
            .contains("Invalid Credential: Please login again");
    }));
}

TEST_P(EndedSession, RenewalThatComesTooLateStoresNobodyAndSendsNothingForOthers)
{
    const auto rows = Rows<AppUser>().list();
    const auto workWhile = [&](auto meanwhile) {
        std::binary_semaphore answer(0);
        packhouse.served = [&](const practice::Request &request, int) {
            if (request.path == loginPath)
                answer.acquire();
        };
        auto running = work();
        const auto before = signIns();
        EXPECT_TRUE(eventually([&] { return signIns() > before; }));
        meanwhile();
        answer.release();
        return failure(std::move(running));
    };
    const QString token = Settings::CurrentUser().AccessToken;
    workWhile([] { Navigator::instance().setRoot(std::make_shared<AnyPage>()); }); // the operator logged out
    EXPECT_EQ(Settings::CurrentUser().AccessToken, token);
    EXPECT_EQ(Rows<AppUser>().list(), rows);

    const CurrentAppUser ben = Settings::CurrentUser();
    CurrentAppUser anna;
    anna.Id = 1;
    anna.UserName = "anna";
    auto before = packhouse.requests().size();
    const QString refusal = workWhile([&] { Settings::setCurrentUser(anna); });
    EXPECT_EQ(refusal, "Somebody else has signed in meanwhile. Nothing was sent.");
    EXPECT_EQ(packhouse.requests().size(), before + 1 + isRevoked) << "the sign-in, and what has led to it";
    EXPECT_EQ(Settings::CurrentUser().Id, 1);
    EXPECT_EQ(Rows<AppUser>().list(), rows);

    Settings::setCurrentUser(ben);
    before = packhouse.requests().size();
    workWhile([] { Settings::setSiteCode("HILL"); }); // another system was chosen for the next sign-in
    EXPECT_EQ(packhouse.requests().size(), before + 1 + isRevoked);
}

TEST_P(EndedSession, LockedOutUserIsNotAsked)
{
    packhouse.data()->user("ben")->lockedOut = true;
    EXPECT_TRUE(failure(work()).contains("(401)"));
    EXPECT_FALSE(Dialogs::instance().current());
    EXPECT_FALSE(Settings::IsUnAuthorizedLogin());
}

TEST_F(ExpiredSession, RefusalsThatComeLateOrStayNeedNoMoreSignIns)
{
    device.signIn("ben");
    revokeTokens(packhouse);
    const QString slowPath = "/api/v4/Enquiry/Packs/10000001";
    std::binary_semaphore answer(0);
    packhouse.served = [&](const practice::Request &request, int status) {
        if (request.path == slowPath && status == 401)
            answer.acquire();
    };
    auto slow = EnquiryClient().GetPalletPacksAsync("10000001");
    EXPECT_EQ(finished(work()).Packs.size(), 2);
    answer.release();
    finished(std::move(slow));
    EXPECT_EQ(signIns(), 2) << "by hand, and once for both";
    packhouse.served = {};

    // The server doesn't mean the session: this operator may not do it.
    for (int i = 0; i < 3; ++i)
        packhouse.order(slowPath, Fault::answer(401, "Not you"));
    EXPECT_TRUE(failure(EnquiryClient().GetPalletPacksAsync("10000001")).contains("Not you"));
    EXPECT_EQ(packhouse.requests(slowPath).size(), 4);
    EXPECT_EQ(signIns(), 3);
    EXPECT_FALSE(Dialogs::instance().current());
}

TEST_F(ExpiredSession, TheQuestionForThePasswordTakesNoneOfTheServersTime)
{
    packhouse.data()->user("ben")->password = "blueberry";
    auto waiting = work();
    ASSERT_TRUE(promptIsOpen());
    const TimeLimit limit(1ms);
    bool isLater = false;
    QTimer::singleShot(20ms, [&] { isLater = true; });
    ASSERT_TRUE(eventually([&] { return isLater; }));
    EXPECT_FALSE(limit.token().stop_requested());
    Dialogs::instance().current()->cancel();
    failure(std::move(waiting));
    EXPECT_TRUE(eventually([&] { return limit.token().stop_requested(); }));
}

TEST_F(ExpiredSession, TokenIsExchanged)
{
    device.signIn("ben");
    const QString before = Settings::CurrentUser().AccessToken;
    const QString token = finished(BaseSwaggerClient::UpdateDatabase());
    EXPECT_NE(token, before);
    EXPECT_EQ(Settings::CurrentUser().AccessToken, token);
    EXPECT_EQ(BOAppUser::GetDecryptedString(Rows<AppUser>().first()->AccessToken), token);
    packhouse.order("/api/v4/Login/refreshtoken", Fault::answer(200, "bare text"));
    EXPECT_EQ(finished(BaseSwaggerClient::UpdateDatabase()), "");
    EXPECT_EQ(Settings::CurrentUser().AccessToken, token);
}

TEST(JsonWebToken, IsOverAtItsMomentAlsoOnceTheClocksHaveGoneBack)
{
    const QDateTime now = QDateTime::currentDateTimeUtc();
    const int minutes = now.time().msecsSinceStartOfDay() / 60'000;
    // Summer time has ended ten minutes ago.
    const InZone zone(QString("STD0DST-1,0/0,%1/%2:%3")
                          .arg(now.date().dayOfYear() - 1)
                          .arg((minutes + 50) / 60)
                          .arg((minutes + 50) % 60)
                          .toLatin1());
    for (const int left : {-20, 20}) {
        const QString token = QString::fromLatin1(practice::token::issue("ben", now.addSecs(left * 60)));
        EXPECT_EQ(JsonWebToken::isOver(token), left < 0);
    }
}

/// Whatever goes wrong, nobody can read secrets in a log, in the crash log or in the database.
TEST_F(ExpiredSession, SecretsStayOutOfLogsAndFiles)
{
    static QString logged;
    logged.clear();
    QLoggingCategory::setFilterRules("*.debug=true\nqt.*=false");
    const auto previous = qInstallMessageHandler(
        [](QtMsgType, const QMessageLogContext &, const QString &text) { logged += text + '\n'; });
    const CurrentAppUser user = Settings::CurrentUser();
    for (const Fault &fault : {Fault::answer(500, "out of order"), Fault::storedThenHangUp(), Fault::cutShort(),
             Fault::answer(200, "rubbish"), Fault::answer(200, R"({"token":"no token"})")}) {
        packhouse.order(loginPath, fault);
        packhouse.order("/api/v4/Login/refreshtoken", fault);
        logged += failure(work()) + failure(LoginClient().RefreshTokenAsync(user.AccessToken));
        finished(BaseSwaggerClient::UpdateDatabase());
    }
    finished(work());
    const QByteArray token = Settings::CurrentUser().AccessToken.toUtf8();
    packhouse.order("/api/v4/Enquiry/Packs/10000002", Fault::answer(500, "HEADERS\nAuthorization: bearer " + token));
    logged += failure(work());
    Settings::setOnSiteAPIUrl("http://127.0.0.1:1");
    logged += failure(LoginClient().RefreshTokenAsync(user.AccessToken));
    qInstallMessageHandler(previous);
    QLoggingCategory::setFilterRules({});

    EXPECT_TRUE(logged.contains("/api/v4/Login/refreshtoken")) << "the log is listened to";
    EXPECT_TRUE(logged.contains("Authorization: bearer …"));
    QByteArray kept = logged.toUtf8();
    for (const QString &path : {CrashLog::FilePath(), device.database.path, device.database.path + "-wal"}) {
        QFile file(path);
        EXPECT_TRUE(file.open(QFile::ReadOnly)) << path.toStdString();
        kept += file.readAll();
    }
    EXPECT_TRUE(kept.contains("Ben, drives a forklift")) << "the database is looked into";
    for (const QString &secret :
        {user.Password, user.AccessToken, user.RearEndToken, Settings::CurrentUser().AccessToken})
        EXPECT_FALSE(kept.contains(secret.toUtf8())) << secret.toStdString();
}
