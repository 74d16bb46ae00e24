#include "core/async/Async.h"

#include "core/errors/Exception.h"

#include <QDeadlineTimer>
#include <QLoggingCategory>

namespace
{
Q_LOGGING_CATEGORY(asyncLog, "quorvel.async")

int running = 0;
std::function<void(const char *, const std::exception_ptr &)> errorSink;

QCoro::Task<> detached([[maybe_unused]] std::shared_ptr<void> keep, const char *where, Job job)
{
    ++running;
    try {
        co_await job();
    } catch (...) {
        reportError(where, std::current_exception());
    }
    --running;
}
}

void launch(std::shared_ptr<void> keep, const char *where, Job job)
{
    const AboutScan same(AboutScan::current()); // whatever the job is about when it first waits
    detached(std::move(keep), where, std::move(job));
}

void launch(std::shared_ptr<void> keep, Job job, Caller caller)
{
    launch(std::move(keep), caller.function_name(), std::move(job));
}

bool finishJobs(std::chrono::milliseconds atMost)
{
    for (QDeadlineTimer deadline(atMost); running > 0 && !deadline.hasExpired();)
        QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
    return running == 0;
}

void reportError(const char *where, const std::exception_ptr &error)
{
    qCWarning(asyncLog).noquote() << where << errorMessage(error);
    if (errorSink)
        errorSink(where, error);
}

void setErrorSink(std::function<void(const char *where, const std::exception_ptr &error)> sink)
{
    errorSink = std::move(sink);
}

void SerialQueue::add(std::shared_ptr<void> keep, const char *where, Job job)
{
    m_state->waiting.push_back({std::move(keep), where, std::move(job)});
    if (!m_state->running)
        launch(nullptr, where, [state = m_state] { return drain(state); });
}

QCoro::Task<> SerialQueue::drain(std::shared_ptr<State> state)
{
    state->running = true;
    while (!state->waiting.empty()) {
        const Entry entry = std::move(state->waiting.front());
        state->waiting.pop_front();
        const auto begin = [&entry] { // once it waits, the job keeps for itself what it is about
            const AboutScan about(entry.about);
            return entry.job();
        };
        try {
            co_await begin();
        } catch (...) {
            reportError(entry.where, std::current_exception());
        }
    }
    state->running = false;
}
