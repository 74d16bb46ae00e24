#pragma once

#include "core/async/Async.h"

/// Goes on sending what is queued while the client is in the background, on platforms that let it. Runs in place of the
/// TaskTimer, never beside it.
class RepeatedTask
{
public:
    /// Runs until it is cancelled, which answers false, or until the first run has ended, which answers true.
    QCoro::Task<bool> Run(bool runOnlyOnce);
    /// Ends the loop that is running: at once while it waits, else after the run.
    void CancelTask();

    /// Notes the error and answers how long to wait after it.
    static std::chrono::milliseconds SetDelayForError(const std::exception_ptr &error);

private:
    struct Loop {
        bool isCancelled = false;
        Answer<bool>::Giver wake;
    };
    std::shared_ptr<Loop> m_loop;
};
