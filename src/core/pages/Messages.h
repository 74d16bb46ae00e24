#pragma once

#include <QObject>
#include <QVariant>

#include <functional>

/// Messages between pages that don't know each other, by name, with at most one argument.
/// They are delivered at once, on the sender's thread, in the order of subscription.
namespace Messages
{
using Handler = std::function<void(const QVariant &argument)>;

/// Subscribes for as long as `receiver` lives. A second subscription to the same message replaces the first.
void subscribe(QObject *receiver, const QString &message, Handler handler);
void unsubscribe(QObject *receiver, const QString &message);
void send(const QString &message, const QVariant &argument = {});
}
