#pragma once

#include "support/Rounds.h"
#include "support/ScreenTest.h"

/// What went wrong in one round of withEachFault.
struct Mishap {
    /// Of the request that it struck.
    QString path;
    /// The packhouse did the work before its answer was lost.
    bool wasStored = false;
    /// The operator could take every step of the job all the same.
    bool wasJobFinished = false;
};

namespace each_fault
{
struct Round {
    std::unique_ptr<ScreenFixture> screen;
    std::function<void()> job;
    std::function<void(const Mishap &)> check;
};
void run(const std::function<Round()> &newRound);
}

/// Does a job once to see which requests it makes, and then again and again on a new device, each time with one fault
/// at one of these requests: an error, rubbish, silence, and three ways to lose the answer to work that was done.
///
///     struct FaultyCount : StockCount {
///         void job() { scan("2000000001"); tap("btnSend"); }
///         void check(const Mishap &mishap) { EXPECT_LE(counts().size(), 1); … }
///     };
///     TEST(StockCountFaults, NoCountIsLostOrSentTwice) { withEachFault<FaultyCount>(); }
///
/// The job only takes steps; the first one that the fault makes impossible ends it. Alerts that are left are read, and
/// stand in `told`, before `check` says what must hold whatever happened. It may take further steps, such as a second
/// try. Each round also ends with the checks of the fixture.
///
/// Each request meets two of the faults, one before and one after the work; see isThorough for all of them.
template <class Fixture> void withEachFault()
{
    each_fault::run([] {
        auto screen = std::make_unique<RoundOf<Fixture>>();
        Fixture *fixture = screen.get();
        return each_fault::Round{std::move(screen), [fixture] { fixture->job(); },
            [fixture](const Mishap &mishap) { fixture->check(mishap); }};
    });
}
