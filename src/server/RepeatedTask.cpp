#include "server/RepeatedTask.h"

#include "database/BOBackGroundTaskLogger.h"
#include "server/BOTaskAutoProcess.h"
#include "settings/Settings.h"

#include <QTimer>

using namespace std::chrono_literals;

QCoro::Task<bool> RepeatedTask::Run(bool runOnlyOnce)
{
    const auto loop = m_loop = std::make_shared<Loop>();
    while (!loop->isCancelled) {
        std::chrono::milliseconds delay = 1min;
        std::exception_ptr error;
        try {
            BOBackGroundTaskLogger::SaveInfoLogMessage("Running background worker");
            if (const int frequency = Settings::TaskTimerFrequency(); frequency > 0) {
                co_await BOTaskAutoProcess::ProcessBatchedTransactionsAsync();
                if (runOnlyOnce)
                    co_return true;
                delay = std::chrono::seconds(frequency);
            }
        } catch (...) {
            error = std::current_exception();
        }
        if (error)
            delay = SetDelayForError(error);
        if (loop->isCancelled)
            break;
        Answer<bool> woken(false);
        loop->wake = woken.giver();
        QTimer::singleShot(delay, qApp, [wake = loop->wake] { wake.give(true); });
        co_await woken;
    }
    co_return false;
}

void RepeatedTask::CancelTask()
{
    if (!m_loop)
        return;
    m_loop->isCancelled = true;
    m_loop->wake.give(false);
}

std::chrono::milliseconds RepeatedTask::SetDelayForError(const std::exception_ptr &error)
{
    BOBackGroundTaskLogger::SaveErrorLogMessage("Background Task Stopped", error);
    return 30s;
}
