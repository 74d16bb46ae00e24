#include "settings/CurrentUserStore.h"
#include "core/async/Async.h"
#include "device/ProtectedStorage.h"
#include "settings/SettingsStore.h"
#include "support/Eventually.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QTemporaryDir>

using namespace Qt::StringLiterals;

namespace
{
struct SettingsKeyRing : SecretService {
    QString secret;
    bool works = true;

    QCoro::Task<Reading> read(QString) override { co_return Reading{works, secret}; }
    QCoro::Task<bool> write(QString, QString text) override
    {
        secret = text;
        co_return works;
    }
};

CurrentAppUser operatorOnShift()
{
    CurrentAppUser user;
    user.Id = 7;
    user.UserName = u"mere"_s;
    user.IsAdminUser = true;
    user.Permissions = QStringList{u"Enquiry"_s, u"Bin Tip, Audit"_s};
    user.AccessToken = u"token-1"_s;
    user.RearEndToken = u"token-2"_s;
    user.Password = u"k\"auri"_s;
    return user;
}
}

class StoredUser : public testing::Test
{
protected:
    void openProtection()
    {
        bool opened = false;
        launch(nullptr, "open", [&]() -> QCoro::Task<> {
            co_await m_protection.open();
            opened = true;
        });
        ASSERT_TRUE(eventually([&] { return opened; }));
    }
    void signIn()
    {
        SettingsStore store(m_file);
        CurrentUserStore users(store, m_protection);
        users.setUser(operatorOnShift());
        EXPECT_EQ(users.user(), operatorOnShift());
    }
    CurrentAppUser userAfterRestart() const
    {
        SettingsStore store(m_file);
        return CurrentUserStore(store, m_protection).user();
    }

    QTemporaryDir m_folder;
    const QString m_file = m_folder.filePath(u"settings.json"_s);
    const std::shared_ptr<SettingsKeyRing> m_keyRing = std::make_shared<SettingsKeyRing>();
    ProtectedStorage m_protection{m_keyRing};
};

TEST_F(StoredUser, ComesBackAfterARestartButIsUnreadableOnDisk)
{
    openProtection();
    signIn();
    EXPECT_EQ(userAfterRestart(), operatorOnShift());
    QFile file(m_file);
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const QByteArray content = file.readAll();
    for (const char *secret : {"token", "k\"auri", "k\\\"auri", "mere"})
        EXPECT_FALSE(content.contains(secret)) << secret;
}

TEST_F(StoredUser, LivesInMemoryOnlyWhereNothingCanBeProtected)
{
    openProtection();
    signIn();
    m_keyRing->works = false;
    m_protection.setService(m_keyRing);
    signIn();
    m_keyRing->works = true;
    openProtection();
    EXPECT_EQ(userAfterRestart().Id, -1) << "nor may an earlier one come back in their place";
}

TEST_F(StoredUser, WhoSignsInBeforeTheKeyRingIsUnlockedIsKeptAfterwards)
{
    SettingsStore store(m_file);
    CurrentUserStore users(store, m_protection);
    users.setUser(operatorOnShift());
    openProtection();
    EXPECT_EQ(users.user(), operatorOnShift());
    EXPECT_EQ(CurrentUserStore(store, m_protection).user(), operatorOnShift());
}

TEST_F(StoredUser, ReadableRecordIsTakenOverAndNoLongerReadable)
{
    SettingsStore store(m_file);
    store.update("CurrentUser"_L1, [](const QJsonValue &) { return QString::fromUtf8(writeJson(operatorOnShift())); });
    CurrentUserStore users(store, m_protection);
    EXPECT_EQ(users.user(), operatorOnShift());
    EXPECT_TRUE(store.value("CurrentUser"_L1).isUndefined());
    openProtection();
    EXPECT_EQ(users.user(), operatorOnShift());
    EXPECT_FALSE(store.value("CurrentUser"_L1).toString().contains(u"token"));
    EXPECT_EQ(CurrentUserStore(store, m_protection).user(), operatorOnShift());
}

TEST_F(StoredUser, DamagedRecordMeansSignedOut)
{
    openProtection();
    SettingsStore store(m_file);
    for (const QString &text : {u"damaged"_s, m_protection.protect(u"[]"_s), QString()}) {
        store.update("CurrentUser"_L1, [&](const QJsonValue &) { return text; });
        const CurrentAppUser user = CurrentUserStore(store, m_protection).user();
        EXPECT_EQ(user.Id, -1);
        EXPECT_TRUE(user.Permissions.isEmpty());
    }
}
