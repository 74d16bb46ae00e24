#include "app/Application.h"
#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "database/Rows.h"
#include "database/tables/LocationTransaction.h"
#include "design/dialogs/NotificationDialog.h"
#include "device/DataFolder.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QFile>
#include <QProcess>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QTest>
#include <QThread>

namespace
{
/// Whether a client with this data folder shows its first page, and what it had to say.
std::pair<bool, QString> startClient(const QString &data)
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert("ASAN_OPTIONS", "detect_leaks=0"); // of Qt, at the very end
    QProcess client;
    client.setProcessEnvironment(environment);
    client.setProcessChannelMode(QProcess::MergedChannels);
    client.start(QUORVEL_CLIENT, {"--only-start", "--data", data});
    const bool isDone = client.waitForFinished();
    return {isDone && client.exitStatus() == QProcess::NormalExit && client.exitCode() == 0,
        QString::fromUtf8(client.readAll())};
}
}

TEST(Start, DamagedFilesDontKeepTheOperatorFromTheFirstPage)
{
    const QTemporaryDir data;
    for (const char *name : {"nothing", "settings.json", "crashlog.txt"}) {
        QFile file(data.filePath(QLatin1StringView(name)));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write("{\xff damaged");
        file.close();
        const auto [isStarted, output] = startClient(data.path());
        EXPECT_TRUE(isStarted) << name << output.toStdString();
    }
}

TEST(Start, DatabaseThatCantBeOpenedIsToldAndTriedAgain)
{
    const QTemporaryDir data;
    setDataFolder(data.path());
    const QString database = SQLiteDb::GetSourcePath();
    ASSERT_TRUE(QDir().mkdir(database));
    Application application;
    ASSERT_TRUE(application.showWindow());
    launch(nullptr, "Start", [&] { return application.start(); });
    ASSERT_TRUE(QTest::qWaitFor([] { return Dialogs::instance().current() != nullptr; }));
    EXPECT_NE(Dialogs::instance().current()->message, QString());

    ASSERT_TRUE(QDir().rmdir(database));
    Dialogs::instance().current()->confirm();
    EXPECT_TRUE(QTest::qWaitFor([&] { return QFileInfo(database).isFile(); }));
    application.finish();
    setDataFolder({});
}

TEST(Start, ShutWindowAnswersEveryQuestionAndLosesNoSave)
{
    const FreshDatabase database;
    Application application;
    ASSERT_TRUE(application.showWindow());
    Navigator::instance().push(PageEntry::make("PalletEnquiryDetails"));
    std::optional<bool> isConfirmed;
    std::optional<int> response;
    launch(
        nullptr, "question", [&]() -> QCoro::Task<> { isConfirmed = co_await Dialogs::instance().confirm("Sure?"); });
    launch(nullptr, "dialog", [&]() -> QCoro::Task<> {
        response
            = co_await Navigator::instance().showDialog(std::make_shared<NotificationDialog>("Sent", QString(), "Ok"));
    });
    launch(nullptr, "save", []() -> QCoro::Task<> {
        co_await inBackground([] { QThread::msleep(20); }); // the server's answer
        co_await DatabaseAsync::insert(LocationTransaction());
    });
    application.window()->close();
    application.finish();
    EXPECT_EQ(isConfirmed, false);
    EXPECT_EQ(response, DialogResponse::Closed);
    EXPECT_EQ(Rows<LocationTransaction>().count(), 1);
}
