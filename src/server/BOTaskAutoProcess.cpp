#include "server/BOTaskAutoProcess.h"

#include "core/async/Async.h"
#include "core/dialogs/Dialogs.h"
#include "database/BOBackGroundTaskLogger.h"
#include "device/Crashes.h"
#include "device/DeviceState.h"
#include "server/AskOrLook.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

#include <QList>

namespace
{
QList<BOTaskAutoProcess::Send> &queuesToSend()
{
    static QList<BOTaskAutoProcess::Send> queues;
    return queues;
}

bool hasQueues(const QString &backend)
{
    static const QStringList backends{"tarsel", "international", "brenmologistics", "radidar"};
    return backends.contains(backend);
}

QCoro::Task<> sendQueues(QString backend)
{
    const auto tell = &BOBackGroundTaskLogger::SaveInfoLogMessage;
    tell("Running non exclusive tasks for " + backend);
    if (hasQueues(backend)) {
        std::vector<QCoro::Task<>> running;
        for (const BOTaskAutoProcess::Send &send : queuesToSend())
            running.push_back(send(backend));
        std::exception_ptr error;
        for (QCoro::Task<> &task : running) {
            try {
                co_await task;
            } catch (...) {
                error = std::current_exception();
            }
        }
        if (error)
            std::rethrow_exception(error);
    }
    tell("Finished running non-exclusive tasks for " + backend);
    tell("Running exclusive tasks for " + backend);
}
}

BOTaskAutoProcess::Queue::Queue(Send send)
{
    queuesToSend().append(std::move(send));
}

QCoro::Task<> BOTaskAutoProcess::ProcessBatchedTransactionsAsync()
{
    const QString backend = Utils::currentBackend();
    if (!DeviceState::instance().isInternetAvailable()) {
        BOBackGroundTaskLogger::SaveInfoLogMessage("No internet access");
        co_return;
    }
    BOBackGroundTaskLogger::SaveInfoLogMessage("Found internet access");
    if (Settings::IsUnAuthorizedLogin())
        co_return;
    std::exception_ptr error;
    try {
        co_await sendQueues(backend);
    } catch (...) {
        error = std::current_exception();
    }
    if (!error || isTurnedAway(error)) // the refused request has asked the operator for the password
        co_return;
    BOBackGroundTaskLogger::SaveErrorLogMessage(error);
    Crashes::TrackError(error, {{"Backend", backend}});
    co_await Dialogs::instance().showError(error, "ProcessBatchedTransaction");
}
