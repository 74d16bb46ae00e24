#pragma once

#include <QCoreApplication>
#include <QNetworkReply>
#include <QPointer>

/// The client's requests whose answers haven't come whole: all, or those for one path.
inline QList<QPointer<QNetworkReply>> waitingRequests(const QString &path = {})
{
    QList<QPointer<QNetworkReply>> waiting;
    for (QNetworkReply *reply : qApp->findChildren<QNetworkReply *>())
        if (!reply->isFinished() && (path.isNull() || reply->url().path() == QUrl::fromPercentEncoding(path.toUtf8())))
            waiting << reply;
    return waiting;
}

/// Ends them as the client does when it has waited its minutes for a silent server.
inline void timeOutRequests(const QString &path = {})
{
    for (const QPointer<QNetworkReply> &reply : waitingRequests(path))
        if (reply)
            reply->abort();
}
