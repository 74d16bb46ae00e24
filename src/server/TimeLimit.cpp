#include "server/TimeLimit.h"

#include "server/session/SignInAgain.h"

#include <utility>

using namespace std::chrono_literals;

TimeLimit::TimeLimit(std::chrono::milliseconds atMost)
{
    m_clock.setSingleShot(true);
    m_clock.callOnTimeout([this, before = SignInAgain::timeSpent()]() mutable {
        const auto now = SignInAgain::timeSpent();
        const auto given = now - std::exchange(before, now);
        if (given > 0ms)
            m_clock.start(std::max<std::chrono::milliseconds>(given, 100ms));
        else
            std::stop_source(m_source).request_stop(); // the limit may go with it
    });
    m_clock.start(atMost);
}
