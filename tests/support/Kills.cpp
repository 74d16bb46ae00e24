#include "support/Kills.h"

#include "support/KilledClient.h"
#include "support/Requests.h"
#include "support/Seed.h"

#include <gtest/gtest.h>

#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QTest>
#include <QTimer>

#include <random>

using namespace std::chrono_literals;

namespace
{
constexpr int MostJobs = 50'000;

/// What the client and its killer tell each other.
struct Notes {
    /// The client takes on no job beyond this one.
    std::atomic<int> lastJob;
    std::atomic<bool> isLastLife;
    std::atomic<bool> isAtWork;
    std::atomic<int> begun;
    std::atomic<int> microsecondsOfJob;
    std::atomic<bool> isDone[MostJobs + 1];
};

/// One time in five: an error, silence after the work was done, half an answer, or rubbish.
Fault randomFault(std::minstd_rand &random)
{
    const Fault faults[] = {Fault::answer(500, "Out of memory"), Fault::storedThenSilence(), Fault::cutShort(),
        Fault::answer(200, "<html>Welcome</html>")};
    const size_t drawn = random() % (5 * std::size(faults));
    return drawn < std::size(faults) ? faults[drawn] : Fault();
}

[[noreturn]] void endLife(int code)
{
    std::fflush(nullptr);
    _exit(code);
}

KilledJobs jobsOf(const Notes &notes)
{
    KilledJobs jobs{notes.begun, {}};
    for (int number = 1; number <= jobs.begun; ++number)
        if (notes.isDone[number])
            jobs.done << number;
    return jobs;
}
}

kills::Impatience::Impatience(const QStringList &paths)
{
    m_clock.callOnTimeout([paths] {
        for (const QString &path : paths)
            for (const QPointer<QNetworkReply> &reply : waitingRequests(path))
                if (reply && reply->property("wasWaiting").toBool())
                    reply->abort();
                else if (reply)
                    reply->setProperty("wasWaiting", true);
    });
    m_clock.start(300ms);
}

void kills::live(const std::function<void(int)> &job, const std::function<bool()> &catchUp)
{
    QFile file(folder() + "/notes");
    Notes &notes = notesIn<Notes>(file);
    notes.isAtWork = true;
    while (!testing::Test::HasFailure() && notes.begun < notes.lastJob) {
        QElapsedTimer time;
        time.start();
        const int number = ++notes.begun;
        job(number);
        notes.isDone[number] = true;
        notes.microsecondsOfJob = int(time.nsecsElapsed() / 1000);
    }
    while (!testing::Test::HasFailure() && !(catchUp() && notes.isLastLife))
        QTest::qWait(1);
    endLife(testing::Test::HasFailure());
}

void kills::plague(const KillPlan &plan, const std::function<void(Packhouse &, int)> &stock,
    const std::function<void(Packhouse &, const KilledJobs &)> &check)
{
    const unsigned seed = printedSeed();
    std::minstd_rand random(seed);
    const int jobs = plan.allJobs();
    const int lives = plan.allKills() + 1;
    ASSERT_LE(jobs, MostJobs);
    const QTemporaryDir home;
    QFile file(home.filePath("notes"));
    Notes &notes = notesIn<Notes>(file);
    Packhouse packhouse;
    stock(packhouse, jobs);
    for (const QString &path : plan.faultyPaths)
        for (int i = 0; i < 20 * jobs; ++i)
            packhouse.order(path, randomFault(random));

    for (int life = 1; life < lives; ++life) {
        notes.lastJob = jobs * life / lives;
        notes.isAtWork = false;
        KilledClient client(home.path(), packhouse.url().toString());
        ASSERT_TRUE(client.livesUntil([&] { return notes.isAtWork && notes.begun == notes.lastJob; }))
            << "The client has ended or got stuck:\n"
            << client.lastWords();
        // In the middle of its last job, or of the sending that follows.
        constexpr int sending = 60'000;
        QThread::usleep(random() % unsigned(1 + notes.microsecondsOfJob + (life % 2 ? sending : 0)));
        ASSERT_FALSE(client.waitForFinished(0)) << "The client has ended by itself:\n" << client.lastWords();
    }
    notes.lastJob = jobs;
    notes.isLastLife = true;
    KilledClient last(home.path(), packhouse.url().toString());
    ASSERT_TRUE(last.endsWell()) << "The client doesn't catch up:\n" << last.lastWords();

    const KilledJobs outcome = jobsOf(notes);
    std::printf("%d kills: %d of %d jobs were told to be saved, in %d requests\n", lives - 1, int(outcome.done.size()),
        outcome.begun, int(packhouse.requests().size()));
    ASSERT_FALSE(outcome.done.isEmpty());
    check(packhouse, outcome);
    EXPECT_EQ(packhouse.data()->contradictions().join('\n').toStdString(), "");
}
