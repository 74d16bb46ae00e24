#pragma once

#include <QTest>

/// Lets the client run until this holds. Only a test that fails uses the time up: a page compiles its layouts when it
/// first opens, which under the sanitizers, on a busy machine, takes longer than QTest would wait.
template <class Holds> [[nodiscard]] bool eventually(Holds holds)
{
    return QTest::qWaitFor(holds, 30'000);
}
