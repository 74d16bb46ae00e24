#pragma once

#include <QtGlobal>

/// Whether tests that repeat a job do so hundreds of times, as under ./bench, or a few times, as under ./check.
inline bool isThorough()
{
    return qEnvironmentVariableIsSet("QUORVEL_THOROUGH");
}

/// How often a test that needs no page repeats itself with other random numbers.
inline int randomRounds(int quick)
{
    return isThorough() ? 100 * quick : quick;
}

/// A fixture as a plain object, so that one test can make it anew for each of its rounds.
template <class Fixture> struct RoundOf final : Fixture {
    using Fixture::Fixture;
    void TestBody() { }
};
