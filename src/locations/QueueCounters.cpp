/*
 * Keeps the counts of waiting and failed moves and the sending state current from messages, and
 * opens the queue's page on request. Counting runs in the background on values taken beforehand,
 * and the results are set once the coroutine goes on. m_refreshes numbers the counts, so that a
 * slow older one can't overwrite a newer one.
 */
#include "locations/QueueCounters.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "locations/BOLocationTransaction.h"

#include <QPointer>

QueueCounters::QueueCounters(QObject *parent)
    : QObject(parent)
{
    Messages::subscribe(this, "LocTransStartSending", [this](const QVariant &) { setIsVisibleWhenSending(true); });
    Messages::subscribe(this, "LocTransEndSending", [this](const QVariant &) { setIsVisibleWhenSending(false); });
    for (const char *message : {"LocTransSent", "OnRefreshTransaction"})
        Messages::subscribe(this, message, [this](const QVariant &) { OnRefreshTransaction(); });
    // Once its owner has said what is to be counted.
    QMetaObject::invokeMethod(this, &QueueCounters::OnRefreshTransaction, Qt::QueuedConnection);
}

QColor QueueCounters::colorOf(bool isSending)
{
    return isSending ? QColorConstants::Svg::lawngreen : QColorConstants::Svg::lightyellow;
}

void QueueCounters::OnRefreshTransaction()
{
    // Back end and filter are copied here, so that the background work doesn't touch this object.
    const auto count = [backEnd = BOLocationTransaction::CurrentBackEnd(), isOnly = m_IsCurrentBackEndOnly] {
        using Queue = BOLocationTransaction;
        if (isOnly)
            return std::pair(
                Queue::GetLocationTransactionCount(backEnd), Queue::GetLocationTransactionErrorCount(backEnd));
        return std::pair(Queue::GetLocationTransactionCount(), Queue::GetLocationTransactionErrorCount());
    };
    launch(nullptr, [self = QPointer(this), count, turn = ++m_refreshes]() -> QCoro::Task<> {
        const auto [waiting, failed] = co_await inBackground(count);
        // The object may be gone after the wait. If refresh 2 starts while 1 is still counting, 1
        // finds m_refreshes at 2 and drops its figures.
        if (!self || self->m_refreshes != turn)
            co_return;
        self->setLocTransCount(waiting);
        self->setLocTransErrCount(failed);
    });
}

void QueueCounters::OnShowBatches(const QString &mode)
{
    // Mode and text are copied, so nothing of this object is needed while the page opens.
    launch(nullptr, [arguments = QVariantMap{{"mode", mode}}, text = m_BusyText]() -> QCoro::Task<> {
        const auto busy = text.isEmpty() ? nullptr : std::make_unique<BusyMessage>(text);
        co_await Navigator::instance().open("LocationBatches", arguments);
    });
}
