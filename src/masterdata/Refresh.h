#pragma once

#include "server/TimeLimit.h"

#include <QCoroTask>
#include <QElapsedTimer>

#include <memory>

/// The time that the server has for news about data that the device has already. Those that a page loads one after the
/// other share it, and once it is over the page goes on with what is there:
///
///     const Refresh refresh(hasRows);
///     const auto answer = co_await refresh.news(MasterdataClient(refresh.limit()).GetMasterdataReworkAsync(hash));
class Refresh
{
public:
    static inline std::chrono::milliseconds Limit = std::chrono::seconds(20);

    /// What the device lacks has no limit.
    explicit Refresh(bool hasData);
    ~Refresh();
    Refresh(const Refresh &) = delete;
    Refresh &operator=(const Refresh &) = delete;

    std::stop_token limit() const { return m_limit ? m_limit->token() : std::stop_token(); }
    /// Nothing when the time was over: then the operator is told that the data may be old.
    template <class T> QCoro::Task<std::optional<T>> news(QCoro::Task<T> request) const
    {
        try {
            co_return co_await std::move(request);
        } catch (...) {
            if (!limit().stop_requested())
                throw;
        }
        tellThatDataMayBeOld();
        co_return std::nullopt;
    }

private:
    static void tellThatDataMayBeOld();

    std::shared_ptr<TimeLimit> m_limit;
    QElapsedTimer m_age;
};
