#pragma once

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QFile>
#include <QProcess>

#include <functional>

/// The running test once more, in a process of its own, as a client that is killed with this object at the latest. It
/// finds the folder that outlives it in kills::folder().
class KilledClient : public QProcess
{
public:
    explicit KilledClient(const QString &folder, const QString &packhouseUrl = {})
    {
        const testing::TestInfo *test = testing::UnitTest::GetInstance()->current_test_info();
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert("QUORVEL_KILLED_CLIENT", folder);
        environment.insert("QUORVEL_PACKHOUSE", packhouseUrl);
        for (const char *ofKiller : {"GTEST_TOTAL_SHARDS", "GTEST_SHARD_INDEX", "GTEST_OUTPUT", "GTEST_REPEAT"})
            environment.remove(ofKiller);
        setProcessEnvironment(environment);
        setProcessChannelMode(MergedChannels);
        start(QCoreApplication::applicationFilePath(),
            {QString("--gtest_filter=%1.%2").arg(test->test_suite_name(), test->name())});
    }
    ~KilledClient() override
    {
        kill();
        waitForFinished();
    }

    /// False when it ends or gets stuck before.
    bool livesUntil(const std::function<bool()> &holds)
    {
        constexpr std::chrono::minutes longestLife(5);
        for (const QDeadlineTimer deadline(longestLife); !holds(); waitForFinished(1))
            if (state() == NotRunning || deadline.hasExpired())
                return false;
        return true;
    }
    bool endsWell()
    {
        return livesUntil([this] { return state() == NotRunning; }) && exitStatus() == NormalExit && exitCode() == 0;
    }
    std::string lastWords() { return readAll().right(4000).toStdString(); }
};

/// What such a client and its killer tell each other; in a mapped file, so that it outlives the client.
template <class Notes> Notes &notesIn(QFile &file)
{
    if (!file.open(QIODevice::ReadWrite) || !file.resize(sizeof(Notes)))
        qFatal("There is no room for %s", qPrintable(file.fileName()));
    return *reinterpret_cast<Notes *>(file.map(0, sizeof(Notes)));
}
