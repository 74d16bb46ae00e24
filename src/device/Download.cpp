#include "device/Download.h"

#include "core/async/Async.h"
#include "core/dialogs/Waits.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>

QCoro::Task<Download> Download::from(QUrl address)
{
    constexpr std::chrono::milliseconds longestSilence = std::chrono::seconds(100);
    QNetworkAccessManager network;
    network.setTransferTimeout(int(longestSilence.count()));
    const std::unique_ptr<QNetworkReply> reply(network.get(QNetworkRequest(address)));
    Answer<bool> finished(false);
    QObject::connect(reply.get(), &QNetworkReply::finished, [giver = finished.giver()] { giver.give(true); });
    QObject::connect(qApp, &QCoreApplication::aboutToQuit, reply.get(), &QNetworkReply::abort);
    const Wait wait([&] { reply->abort(); });
    co_await finished;

    Download download;
    download.status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    if (reply->error() == QNetworkReply::NoError)
        download.bytes = reply->readAll();
    else
        download.error = reply->errorString();
    co_return download;
}
