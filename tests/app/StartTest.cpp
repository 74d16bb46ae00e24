#include "app/Application.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "database/Rows.h"
#include "database/tables/LastFiveEnvelopes.h"
#include "database/tables/LocationTransaction.h"
#include "design/dialogs/NotificationDialog.h"
#include "design/pages/WorkPage.h"
#include "device/CrashLog.h"
#include "device/DataFolder.h"
#include "device/DeviceInfo.h"
#include "support/Eventually.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"
#include "support/Told.h"

#include <gtest/gtest.h>

#include <QDirIterator>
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

TEST(Start, OldAndNewFilesAreTheUsersAlone)
{
    const QTemporaryDir data;
    ASSERT_TRUE(QDir(data.path()).mkdir("photos"));
    writeFile(data.filePath("photos/old.jpg"), "picture");
    for (const char *name : {".", "photos", "photos/old.jpg"})
        QFile::setPermissions(data.filePath(name), QFile::permissions(data.filePath(name)) | QFile::ReadOther);
    ASSERT_TRUE(startClient(data.path()).first);
    ASSERT_TRUE(QFile::exists(data.filePath("MySQLite.db3")));

    QDirIterator entries(data.path(), QDir::AllEntries | QDir::NoDotDot, QDirIterator::Subdirectories);
    while (entries.hasNext()) {
        const QString path = entries.next();
        const auto rights = std::filesystem::status(path.toStdString()).permissions();
        EXPECT_EQ(int(rights), QFileInfo(path).isDir() ? 0700 : 0600) << path.toStdString();
    }
}

TEST(Start, IdleDeviceAsksForASignInAlsoWhereItStartsWithoutOne)
{
    PracticeDevice device;
    device.signIn("ben");
    finished(DatabaseAsync::insert(LastFiveEnvelopes()));
    Settings::setPrintOnlineDualDropMode(true);
    Application application;
    ASSERT_TRUE(application.showWindow());
    finished(application.start());
    Settings::setIsAutoLoggedOutOn(true);
    Settings::setLoggedOutTimer("0.001");
    const auto firstPage = [] { return Navigator::instance().pages().first()->name(); };
    EXPECT_EQ(firstPage(), "MainPageNavigator");

    QTest::mouseClick(application.window(), Qt::LeftButton, {}, {1, 1});
    EXPECT_TRUE(eventually([&] { return firstPage() == "LoginPage"; }));
    EXPECT_EQ(Rows<LastFiveEnvelopes>().count(), 0);
    application.finish();
    Settings::ClearAllData();
}

TEST(Start, WindowFillsTheDisplayOfATablet)
{
    const DeviceInfo before = DeviceInfo::current();
    for (const DeviceInfo::Idiom idiom : {DeviceInfo::Desktop, DeviceInfo::Tablet}) {
        DeviceInfo device = before;
        device.idiom = idiom;
        DeviceInfo::setCurrent(device);
        Application application;
        ASSERT_TRUE(application.showWindow());
        application.fillSmallDisplay();
        EXPECT_EQ(application.window()->visibility() == QWindow::Maximized, idiom == DeviceInfo::Tablet);
        application.finish();
    }
    DeviceInfo::setCurrent(before);
}

TEST(Start, CrashLogNamesAFunctionWithoutTheFolderWhereItWasBuilt)
{
    Application application;
    ASSERT_TRUE(application.showWindow());
    const auto fail = [](auto) { recordFailure(std::make_exception_ptr(Exception("lost"))); };
    fail([] {});
    EXPECT_TRUE(CrashLog::ReadForDisplay(1).contains("(lambda at StartTest.cpp:"));
    application.finish();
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
    ASSERT_TRUE(eventually([] { return Dialogs::instance().current() != nullptr; }));
    EXPECT_NE(Dialogs::instance().current()->message, QString());

    ASSERT_TRUE(QDir().rmdir(database));
    Dialogs::instance().current()->confirm();
    EXPECT_TRUE(eventually([&] { return QFileInfo(database).isFile(); }));
    application.finish();
    setDataFolder({});
}

TEST(Start, AWindowWithUnsavedWorkShutsOnlyAfterAQuestion)
{
    const FreshDatabase database;
    Application application;
    ASSERT_TRUE(application.showWindow());
    const auto page = std::dynamic_pointer_cast<WorkPage>(PageEntry::make("PalletEnquiryDetails"));
    page->viewModel()->setIsDirty(true);
    Navigator::instance().push(page);
    for (const bool givesUp : {false, true}) {
        application.window()->close();
        application.window()->close(); // an impatient operator is asked once
        EXPECT_TRUE(application.window()->isVisible());
        EXPECT_EQ(answerNext(givesUp).message, "All unsaved work will be lost.");
        EXPECT_TRUE(eventually([&] { return finishJobs(std::chrono::milliseconds(0)); }));
        EXPECT_FALSE(Dialogs::instance().current());
        EXPECT_TRUE(eventually([&] { return application.window()->isVisible() != givesUp; }));
    }
    application.finish();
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
