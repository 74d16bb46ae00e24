#include "database/Rows.h"
#include "server/session/UserOptions.h"
#include "support/KeptPin.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"

#include <gtest/gtest.h>

#include <QSignalSpy>

namespace
{
struct LockableKeyRing : SecretService {
    bool isLocked = false;
    QString key;
    QCoro::Task<Reading> read(QString) override { co_return isLocked ? Reading{} : Reading{true, key}; }
    QCoro::Task<bool> write(QString, QString secret) override
    {
        key = secret;
        co_return true;
    }
};

struct AppUsers : testing::Test {
    PracticeDevice device;
    Packhouse &packhouse = device.packhouse;

    static QString offline(const QString &userName, const QString &password)
    {
        return failure(BOAppUser::LoadAppUser(userName, password));
    }
    static void useKeyRing(std::shared_ptr<SecretService> keyRing)
    {
        ProtectedStorage::instance().setService(std::move(keyRing));
        finished(ProtectedStorage::instance().open());
    }
    static QString neverHere(const QString &userName)
    {
        return QString("'%1' has never logged into this device. Please try again or connect to the internet.")
            .arg(userName);
    }
};
const QString wrongPassword = "Incorrect password and username.";
const QString lockedOut = "You have been locked out due to too many unsuccessful logins. Please contact your admin.";
const QString noPermissions = "You do not current have suitable permissions to access this application. "
                              "Please contact your system administrator";
}

TEST_F(AppUsers, GetInOfflineWhereTheyHaveBeenOnline)
{
    EXPECT_EQ(offline("dora", "date"), neverHere("dora"));
    EXPECT_EQ(finished(BOAppUser::LogIn("dora", "dates")), "Incorrect user name or password");
    EXPECT_EQ(offline("dora", "dates"), neverHere("dora"));
    Settings::setIsUnAuthorizedLogin(true);
    device.signIn("dora");
    EXPECT_FALSE(Settings::IsUnAuthorizedLogin());

    DeviceState::instance().setReported(DeviceState::None);
    const CurrentAppUser user = finished(BOAppUser::LoadAppUser("dora", "date"));
    EXPECT_EQ(user.Id, 4);
    EXPECT_EQ(user.Password, "date");
    EXPECT_EQ(user.PlatformModules, QStringList({"grow", "quality"}));
    EXPECT_EQ(user.Permissions, QStringList({"BinReceipts", "FruitSampling"})) << "without what needs the server";
    EXPECT_EQ(offline("dora", "Date"), wrongPassword);
    EXPECT_EQ(offline("Dora", "date"), neverHere("Dora"));
    Settings::setSiteCode("HILL");
    EXPECT_EQ(offline("dora", "date"), neverHere("dora"));
}

TEST_F(AppUsers, WithoutPermissionsStayOutside)
{
    EXPECT_EQ(finished(BOAppUser::LogIn("emil", "elder")), "");
    EXPECT_EQ(offline("emil", "elder"), noPermissions);
    AppPermission permission;
    permission.AppPermisssionId = 62;
    permission.AppPermisssionName = "BrenmoReceiptsTransfers";
    Database::insert(permission);
    Settings::setBackendType("BrenmoLogistics");
    EXPECT_EQ(finished(BOAppUser::LoadAppUser("emil", "elder")).Permissions, QStringList("BrenmoReceiptsTransfers"));
}

TEST_F(AppUsers, LockOutReachesTheDevice)
{
    EXPECT_EQ(failure(BOAppUser::LogIn("carl", "cherry")), lockedOut);
    EXPECT_EQ(offline("carl", "cherry"), lockedOut);

    device.signIn("ben");
    packhouse.data()->user("ben")->lockedOut = true;
    EXPECT_EQ(failure(BOAppUser::LogIn("ben", "berry")), lockedOut);
    keepPin("ben", "2222");
    EXPECT_EQ(offline("ben", "wrong"), lockedOut);
    EXPECT_EQ(failure(BOAppUser::LoadAppUserByPin("", "2222")), lockedOut);
    EXPECT_EQ(finished(BOAppUser::GetAppUser(2))->Password, "");

    packhouse.data()->user("ben")->lockedOut = false;
    packhouse.data()->user("ben")->admin = true;
    EXPECT_TRUE(device.signIn("ben").IsAdminUser);
}

TEST_F(AppUsers, FollowTheServersPermissionsAndKeepTheirFavourites)
{
    device.signIn("ben"); // Enquiry, Locations
    finished(BOAppUser::UpdateAppUserPermissions(2, 2, true));
    packhouse.data()->user("ben")->permissions = {"Unheard of", "Locations", "FruitSampling"};
    EXPECT_EQ(device.signIn("ben").Permissions, QStringList({"Locations", "FruitSampling"}));
    const auto rows = Rows<AppUserAppPermission>().list();
    ASSERT_EQ(rows.size(), 2);
    EXPECT_TRUE(rows[0].IsFavourite);
    EXPECT_FALSE(rows[1].IsFavourite);
    EXPECT_EQ(rows[1].AssessmentTypeId, -1);

    const CurrentAppUser anna = device.signIn("anna");
    EXPECT_TRUE(finished(BOAppUser::CheckAccessRightsForUser(anna, "reprint LABELS")));
    EXPECT_FALSE(finished(BOAppUser::CheckAccessRightsForUser(anna, "reprint")));
    device.signIn("ben");
    EXPECT_FALSE(finished(BOAppUser::CheckAccessRightsForUser(anna, "Reprint labels"))) << "rights are the last one's";
    CurrentAppUser staff;
    staff.UserName = "zazazezo";
    EXPECT_TRUE(finished(BOAppUser::CheckAccessRightsForUser(staff, "anything")));
}

TEST_F(AppUsers, MadeAnewOnTheServerAreNotTheOldOnes)
{
    device.signIn("ben");
    packhouse.data()->user("ben")->id = 20;
    packhouse.data()->user("ben")->fullName = "Zoe";
    packhouse.data()->user("ben")->permissions = {"BinReceipts"};
    const CurrentAppUser user = device.signIn("ben");
    EXPECT_EQ(user.Id, 20);
    EXPECT_EQ(user.FullName, "Zoe") << "reports carry it";
    EXPECT_EQ(user.Permissions, QStringList("BinReceipts"));
}

TEST_F(AppUsers, AreFoundByTheirPin)
{
    const auto byPin = [](const QString &userName, const QString &pin) {
        return failure(BOAppUser::LoadAppUserByPin(userName, pin));
    };
    device.signIn("anna");
    device.signIn("ben");
    finished(BOAppUser::LogIn("emil", "elder")); // has no PIN
    EXPECT_EQ(byPin("", "1111"), "PIN No. not found") << "a stolen device would soon give it away";
    keepPin("anna", "1111");
    keepPin("ben", "2222");
    const AppUser anna = finished(BOAppUser::LoadAppUserByPin("", "1111"));
    EXPECT_EQ(anna.UserName, "anna");
    EXPECT_EQ(finished(BOAppUser::GetPermissionsForUser(anna)).Password, "apple") << "so that tokens can be renewed";
    EXPECT_EQ(byPin("ben", "1111"), "PIN No. not found");
    EXPECT_EQ(byPin("", ""), "PIN No. not found");
    device.signIn("dora");
    keepPin("dora", "2222");
    EXPECT_EQ(byPin("", "2222"), "Please enter username with PIN");
    EXPECT_EQ(finished(BOAppUser::LoadAppUserByPin("dora", "2222")).AppUserId, 4);
    EXPECT_EQ(BOAppUser::GetHashedPassword("ü"), BOAppUser::GetHashedPassword("?"));
}

TEST_F(AppUsers, FromBeforeTheHashesGetInWhileTheirPasswordCanBeRead)
{
    device.signIn("ben");
    Rows<AppUser>().set(&AppUser::PasswordHash, QString());
    EXPECT_EQ(offline("ben", "berry"), QString());
    Rows<AppUser>().set(&AppUser::Password, QString("damaged"));
    EXPECT_EQ(offline("ben", ""), wrongPassword);
    EXPECT_EQ(offline("ben", "berry"), wrongPassword);
    device.signIn("ben");
}

TEST_F(AppUsers, GetInWhereNothingCanBeProtected)
{
    const auto keyRing = std::make_shared<LockableKeyRing>();
    keyRing->isLocked = true;
    useKeyRing(keyRing);
    EXPECT_EQ(device.signIn("ben").Password, "berry");
    const AppUser first = *Rows<AppUser>().first();
    EXPECT_FALSE(writeJson(first).contains("berry"));
    device.signIn("ben");
    EXPECT_NE(Rows<AppUser>().first()->PasswordHash, first.PasswordHash) << "each has a salt of its own";

    // After a restart, what the row names is no longer in memory.
    Rows<AppUser>().set(&AppUser::Password, QUuid::createUuid().toString());
    for (const char *wrong : {"", "Berry"})
        EXPECT_EQ(offline("ben", wrong), wrongPassword);
    EXPECT_EQ(finished(BOAppUser::LoadAppUser("ben", "berry")).Password, "berry");
}

TEST_F(AppUsers, KeepTheirProtectedPasswordWhileTheKeyRingIsLocked)
{
    const auto keyRing = std::make_shared<LockableKeyRing>();
    const auto restart = [&](bool isLocked) {
        keyRing->isLocked = isLocked;
        useKeyRing(keyRing);
    };
    const auto keptPassword = [] { return ProtectedStorage::instance().unprotect(Rows<AppUser>().first()->Password); };
    restart(false);
    device.signIn("ben");
    restart(true);
    EXPECT_EQ(offline("ben", "berry"), QString());
    packhouse.data()->user("ben")->password = "blueberry";
    EXPECT_EQ(device.signIn("ben").Password, "blueberry");

    restart(false);
    EXPECT_EQ(keptPassword(), "berry");
    EXPECT_EQ(offline("ben", "berry"), wrongPassword) << "it was changed meanwhile";
    EXPECT_EQ(offline("ben", "blueberry"), QString());
    EXPECT_EQ(keptPassword(), "blueberry");
}

TEST_F(AppUsers, AreListedByTheirLastSignIn)
{
    device.signIn("anna");
    device.signIn("ben");
    device.signIn("anna");
    EXPECT_EQ(finished(BOAppUser::GetLastLoggedInUser("Tarsel", "HARB"))->UserName, "anna");
    EXPECT_FALSE(finished(BOAppUser::GetLastLoggedInUser("Tarsel", "HILL")));
    const auto users = finished(BOAppUser::GetLastLoggedInUsers());
    ASSERT_EQ(users.size(), 2);
    EXPECT_EQ(users[1].UserName, "ben");
}

TEST_F(AppUsers, RenewTheirTokensWithTheKeptPassword)
{
    device.signIn("ben");
    const QString before = Settings::CurrentUser().AccessToken;
    finished(BOAppUser::ReLogIntoWebsite("ben", "1", ""));
    EXPECT_NE(Settings::CurrentUser().AccessToken, before);
    const QJsonObject sent = packhouse.requests().last().json().toObject();
    EXPECT_EQ(sent["password"].toString(), "berry");
    EXPECT_EQ(sent["apiType"].toString(), "1");
    packhouse.data()->user("ben")->password = "blueberry";
    EXPECT_EQ(failure(BOAppUser::ReLogIntoWebsite("ben", "0", "")), "Incorrect user name or password");
    EXPECT_EQ(failure(BOAppUser::ReLogIntoWebsite("dora", "0", "")), neverHere("dora"));
}

TEST_F(AppUsers, LearnThatTheAddressIsWrong)
{
    Settings::setOnSiteAPIUrl("packhouse");
    EXPECT_EQ(failure(BOAppUser::LogIn("ben", "berry")),
        "packhouse\r\nThe request URI must either be an absolute URI or BaseAddress must be set.");
}

TEST(UserOptions, AnnounceEveryTick)
{
    UserOptions option;
    const QSignalSpy ticks(&option, &UserOptions::changedIsChecked);
    option.setIsChecked(false);
    EXPECT_EQ(ticks.size(), 1);
}
