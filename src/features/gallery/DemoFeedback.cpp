/*
 * Shows a busy message from a coroutine that the caller doesn't wait for.
 */
#include "features/gallery/DemoFeedback.h"

#include "core/dialogs/Dialogs.h"

#include <QCoroTimer>

void DemoFeedback::ShowLoading(const QString &text, int milliseconds)
{
    launch(nullptr, [=]() -> QCoro::Task<> {
        // Its scope spans the sleep, so it is destroyed only afterwards.
        const BusyMessage message(text);
        co_await QCoro::sleepFor(std::chrono::milliseconds(milliseconds));
    });
}
