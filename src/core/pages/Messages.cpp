#include "core/pages/Messages.h"

#include <QMutex>
#include <QPointer>

#include <algorithm>
#include <memory>
#include <vector>

namespace
{
struct Subscription {
    QPointer<QObject> receiver;
    QString message;
    std::shared_ptr<const Messages::Handler> handler;
};

QMutex subscriptionsMutex;
std::vector<Subscription> subscriptions;

bool isLive(const Subscription &wanted)
{
    const QMutexLocker lock(&subscriptionsMutex);
    return wanted.receiver && std::any_of(subscriptions.begin(), subscriptions.end(), [&](const Subscription &one) {
        return one.handler == wanted.handler;
    });
}
}

void Messages::subscribe(QObject *receiver, const QString &message, Handler handler)
{
    const QMutexLocker lock(&subscriptionsMutex);
    std::erase_if(subscriptions, [](const Subscription &one) { return !one.receiver; });
    auto shared = std::make_shared<const Handler>(std::move(handler));
    for (Subscription &one : subscriptions) {
        if (one.receiver == receiver && one.message == message) {
            one.handler = std::move(shared);
            return;
        }
    }
    subscriptions.push_back({receiver, message, std::move(shared)});
}

void Messages::unsubscribe(QObject *receiver, const QString &message)
{
    const QMutexLocker lock(&subscriptionsMutex);
    std::erase_if(subscriptions,
        [&](const Subscription &one) { return !one.receiver || (one.receiver == receiver && one.message == message); });
}

void Messages::send(const QString &message, const QVariant &argument)
{
    std::vector<Subscription> receivers;
    {
        const QMutexLocker lock(&subscriptionsMutex);
        std::copy_if(subscriptions.begin(), subscriptions.end(), std::back_inserter(receivers),
            [&](const Subscription &one) { return one.message == message; });
    }
    // An earlier receiver may have unsubscribed or destroyed a later one.
    for (const Subscription &one : receivers)
        if (isLive(one))
            (*one.handler)(argument);
}
