#pragma once

#include <QTimer>

#include <chrono>
#include <stop_token>

/// Ends the requests that get its token once the time is over, for operators who can't wait as long as the HTTP client
/// would. Signing in again doesn't count: they may be typing their password.
///
///     const TimeLimit limit(20s);
///     client.Cancellation = limit.token();
class TimeLimit
{
public:
    explicit TimeLimit(std::chrono::milliseconds atMost);
    std::stop_token token() const { return m_source.get_token(); }

private:
    std::stop_source m_source;
    QTimer m_clock;
};
