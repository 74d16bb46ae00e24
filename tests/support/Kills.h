#pragma once

#include "packhouse/Packhouse.h"
#include "support/Rounds.h"

#include <QSet>
#include <QTimer>

/// How a client is plagued in withKills.
struct KillPlan {
    /// One in five requests for these paths is answered badly.
    QStringList faultyPaths{};
    /// Both are thirty times as many when isThorough.
    int kills = 5;
    int jobs = 10;

    int allJobs() const { return isThorough() ? 30 * jobs : jobs; }
    int allKills() const { return isThorough() ? 30 * kills : kills; }
};

/// What the operator knows when it is all over. Jobs are counted from 1.
struct KilledJobs {
    /// Some of these were cut off by a kill: they may have reached the packhouse or not.
    int begun = 0;
    /// Those that ended: the operator was told that they are saved.
    QSet<int> done;
};

namespace kills
{
/// The folder in which a client that is being killed keeps what outlives it; empty in any other program.
inline QString folder()
{
    return qEnvironmentVariable("QUORVEL_KILLED_CLIENT");
}
/// Where such a client finds its packhouse.
inline QString packhouseUrl()
{
    return qEnvironmentVariable("QUORVEL_PACKHOUSE");
}

/// Ends the requests that the packhouse leaves without an answer.
class Impatience
{
public:
    explicit Impatience(const QStringList &paths);

private:
    QTimer m_clock;
};

[[noreturn]] void live(const std::function<void(int)> &job, const std::function<bool()> &catchUp);
void plague(const KillPlan &plan, const std::function<void(Packhouse &, int)> &stock,
    const std::function<void(Packhouse &, const KilledJobs &)> &check);
}

/// Kills a client again and again while it does numbered jobs beside a packhouse that answers badly, lets it catch up
/// at last, and looks into the packhouse's books.
///
///     struct KilledCounts : StockCount {
///         static void stock(Packhouse &packhouse, int jobs) { … a bin for each number up to `jobs` … }
///         void job(int number) { scan(binOf(number)); tap("btnSave"); }
///         bool catchUp() { … sends what is waiting; true when nothing is left … }
///         static void check(Packhouse &packhouse, const KilledJobs &jobs) { … }
///     };
///     TEST(StockCountKills, NoCountIsLost) { withKills<KilledCounts>({.faultyPaths = {"/api/v4/StockCount"}}); }
///
/// The client is this very test in a process of its own, and each of its lives makes the fixture anew. The
/// PracticeDevice in it keeps its database and settings from life to life, and talks to the packhouse that `stock` and
/// `check` get instead of its own. QUORVEL_SEED repeats the faults and the pauses of a run that failed.
template <class Fixture> void withKills(const KillPlan &plan)
{
    if (kills::folder().isEmpty())
        return kills::plague(plan, Fixture::stock, Fixture::check);
    const kills::Impatience impatience(plan.faultyPaths); // what the last life left is sent from the start
    RoundOf<Fixture> client;
    kills::live([&](int number) { client.job(number); }, [&] { return client.catchUp(); });
}
