#include "device/Download.h"

#include "core/async/Async.h"
#include "core/dialogs/Waits.h"

#include <QDeadlineTimer>
#include <QNetworkAccessManager>
#include <QNetworkReply>

QCoro::Task<Download> Download::from(QUrl address)
{
    constexpr std::chrono::milliseconds longestSilence = std::chrono::seconds(100);
    const QDeadlineTimer end(std::chrono::hours(1));
    QNetworkAccessManager network;
    network.setTransferTimeout(int(longestSilence.count()));
    QNetworkRequest request(address);
    request.setRawHeader("Accept-Encoding", "identity"); // or Qt would unpack it, to whatever size
    const std::unique_ptr<QNetworkReply> reply(network.get(request));
    Answer<bool> finished(false);
    QObject::connect(reply.get(), &QNetworkReply::finished, [giver = finished.giver()] { giver.give(true); });
    QObject::connect(reply.get(), &QNetworkReply::readyRead, [&] {
        if (reply->bytesAvailable() > MostBytes || end.hasExpired())
            reply->abort();
    });
    QObject::connect(qApp, &QCoreApplication::aboutToQuit, reply.get(), &QNetworkReply::abort);
    const Wait wait([&] { reply->abort(); });
    co_await finished;

    Download download;
    download.status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    download.source = reply->url();
    if (reply->error() == QNetworkReply::NoError)
        download.bytes = reply->readAll();
    else
        download.error = reply->errorString();
    co_return download;
}
