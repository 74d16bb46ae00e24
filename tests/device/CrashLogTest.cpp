#include "core/errors/CustomException.h"
#include "device/Crashes.h"
#include "device/DataFolder.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QFile>
#include <QTemporaryDir>
#include <QThread>

#include <memory>
#include <vector>

class CrashLogTest : public testing::Test
{
protected:
    CrashLogTest() { setDataFolder(m_folder.path()); }
    ~CrashLogTest() override
    {
        CrashLog::setSite(nullptr);
        setDataFolder({});
    }

    static QString written()
    {
        QFile file(CrashLog::FilePath());
        return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
    }

private:
    QTemporaryDir m_folder;
};

TEST_F(CrashLogTest, EntryTellsWhereAndWhatWithEveryInnerError)
{
    CrashLog::setSite([] { return CrashLog::Site{"Coolstore", {}}; });
    try {
        try {
            throw CustomException("Größe fehlt");
        } catch (...) {
            std::throw_with_nested(std::runtime_error("not saved"));
        }
    } catch (const std::exception &error) {
        Crashes::TrackError(error, {{"Pallet", "42"}});
    }
    const QStringList lines = written().split("\r\n");
    ASSERT_EQ(lines.size(), 5) << written().toStdString();
    EXPECT_TRUE(lines[0].startsWith("===== 20")) << lines[0].toStdString();
    EXPECT_TRUE(lines[0].endsWith("Coolstore/ | Pallet=42 =====")) << lines[0].toStdString();
    EXPECT_TRUE(lines[1].endsWith(": not saved"));
    EXPECT_EQ(lines[2], "-- inner: CustomException: Größe fehlt");
    EXPECT_EQ(lines[3] + lines[4], QString());
}

TEST_F(CrashLogTest, KeepsTheNewestWholeEntriesAndShowsThemNewestFirst)
{
    EXPECT_EQ(CrashLog::ReadForDisplay(25), "No errors logged.");
    for (int i = 0; i < 10; ++i)
        Crashes::TrackError(Exception(QString::number(i) + QString(9000, 'x')));
    const QStringList kept = CrashLog::SplitEntries(written());
    ASSERT_EQ(kept.size(), 6);
    EXPECT_TRUE(kept.first().contains("Exception: 4x"));
    EXPECT_EQ(CrashLog::ReadForDisplay(2), kept[5] + kept[4]);

    Crashes::TrackError(Exception(QString(70000, 'y')));
    EXPECT_EQ(CrashLog::SplitEntries(written()).size(), 1) << "the newest stays even when it alone is too long";
    CrashLog::Clear();
    EXPECT_EQ(CrashLog::ReadForDisplay(25), "No errors logged.");
}

TEST_F(CrashLogTest, ErrorsOfSeveralThreadsAreAllKept)
{
    std::vector<std::unique_ptr<QThread>> threads;
    for (int i = 0; i < 4; ++i) {
        threads.emplace_back(QThread::create([] {
            for (int n = 0; n < 25; ++n)
                Crashes::TrackError(std::make_exception_ptr(std::runtime_error("lost")));
        }));
        threads.back()->start();
    }
    for (const auto &thread : threads)
        thread->wait();
    EXPECT_EQ(CrashLog::SplitEntries(written()).size(), 100);
}

TEST_F(CrashLogTest, FileThatCannotBeReadStopsNobody)
{
    ASSERT_TRUE(QDir().mkpath(CrashLog::FilePath())); // a folder: not even root can read it as a file
    Crashes::TrackError(std::runtime_error("lost"));
    EXPECT_TRUE(CrashLog::ReadForDisplay(25).startsWith("Unable to read crash log: "));
}
