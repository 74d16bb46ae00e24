#include "device/ProtectedStorage.h"
#include "core/async/Async.h"
#include "device/KeychainSecretService.h"
#include "support/Eventually.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QCoroTask>
#include <QProcess>
#include <QStandardPaths>
#include <QTemporaryDir>

#include <map>

namespace
{
struct KeyRing : SecretService {
    std::map<QString, QString> secrets;
    bool locked = false;

    QCoro::Task<Reading> read(QString name) override { co_return Reading{!locked, secrets[name]}; }
    QCoro::Task<bool> write(QString name, QString secret) override
    {
        secrets[name] = secret;
        co_return !locked;
    }
};

bool opened(ProtectedStorage &storage)
{
    std::optional<bool> answer;
    launch(nullptr, "open", [&]() -> QCoro::Task<> { answer = co_await storage.open(); });
    EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
    return answer.value_or(false);
}
}

TEST(ProtectedStorage, OnlyTheSameUserReadsItAgain)
{
    const auto ring = std::make_shared<KeyRing>();
    const QString secret = "p\u00e4ss w\u00f6rd";
    ProtectedStorage first(ring);
    ASSERT_TRUE(opened(first));
    const QString kept = first.protect(secret);
    EXPECT_NE(first.protect(secret), kept) << "equal secrets must not look equal";

    ProtectedStorage nextStart(ring);
    ASSERT_TRUE(opened(nextStart));
    EXPECT_EQ(nextStart.unprotect(kept), secret);

    ProtectedStorage otherUser(std::make_shared<KeyRing>());
    ASSERT_TRUE(opened(otherUser));
    EXPECT_EQ(otherUser.unprotect(kept), QString());

    QByteArray damaged = QByteArray::fromBase64(kept.toLatin1());
    damaged[15] = char(damaged[15] ^ 1);
    for (const QString &text : {QString::fromLatin1(damaged.toBase64()), kept.first(20), QString(), secret})
        EXPECT_EQ(first.unprotect(text), QString()) << text.toStdString();
}

TEST(ProtectedStorage, LockedKeyRingProtectsNothingAndKeepsItsKey)
{
    const auto ring = std::make_shared<KeyRing>();
    ProtectedStorage before(ring);
    ASSERT_TRUE(opened(before));
    const QString kept = before.protect("token");

    ring->locked = true;
    ProtectedStorage locked(ring);
    EXPECT_FALSE(opened(locked));
    EXPECT_FALSE(locked.isAvailable());
    EXPECT_EQ(locked.protect("token"), QString());

    ring->locked = false;
    ASSERT_TRUE(opened(locked));
    EXPECT_EQ(locked.unprotect(kept), "token");
}

// Run by the next test, in a session with a key ring.
TEST(RealKeyRing, DISABLED_HoldsTheKey)
{
    ProtectedStorage first(std::make_shared<KeychainSecretService>());
    ASSERT_TRUE(opened(first));
    ProtectedStorage nextStart(std::make_shared<KeychainSecretService>());
    ASSERT_TRUE(opened(nextStart));
    EXPECT_EQ(nextStart.unprotect(first.protect("token")), "token");
}

TEST(ProtectedStorage, WorksWithTheKeyRingOfTheOperatingSystem)
{
    if (QStandardPaths::findExecutable("gnome-keyring-daemon").isEmpty())
        GTEST_SKIP() << "no key ring is installed";
    const QTemporaryDir home;
    QProcess session;
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert("HOME", home.path());
    environment.insert("XDG_DATA_HOME", home.path());
    environment.insert("XDG_RUNTIME_DIR", home.path());
    session.setProcessEnvironment(environment);
    session.setProcessChannelMode(QProcess::MergedChannels);
    session.start("dbus-run-session",
        {"--", "sh", "-c",
            "printf pw | gnome-keyring-daemon --unlock --components=secrets; exec \"$0\" "
            "--gtest_also_run_disabled_tests --gtest_filter=RealKeyRing.*",
            QCoreApplication::applicationFilePath()});
    ASSERT_TRUE(session.waitForFinished());
    EXPECT_EQ(session.exitCode(), 0) << session.readAll().toStdString();
}
