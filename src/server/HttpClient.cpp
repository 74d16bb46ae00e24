#include "server/HttpClient.h"

#include "core/async/Async.h"
#include "core/dialogs/Waits.h"
#include "device/DeviceState.h"
#include "device/Download.h"
#include "server/Gzip.h"

#include <QDeadlineTimer>
#include <QDir>
#include <QLoggingCategory>
#include <QNetworkInterface>
#include <QTimer>

#include <sys/socket.h>

namespace
{
Q_LOGGING_CATEGORY(httpLog, "quorvel.http", QtWarningMsg)
/// A mark on a reply that was ended for it.
constexpr char isTooLarge[] = "isTooLarge";

/// A body that can be read only once. Qt sends a request again when the connection closes before the answer; the
/// server may have booked it by then, and would do so twice.
class OnceOnly : public QIODevice
{
public:
    explicit OnceOnly(QByteArray body)
        : m_body(std::move(body))
    {
        open(ReadOnly | Unbuffered);
    }
    qint64 size() const override { return m_body.size(); }
    bool reset() override { return false; }

protected:
    qint64 readData(char *to, qint64 size) override
    {
        size = std::min(size, m_body.size() - pos());
        std::copy_n(m_body.constData() + pos(), size, to);
        return size;
    }
    qint64 writeData(const char *, qint64) override { return -1; }

private:
    const QByteArray m_body;
};

QNetworkRequest networkRequest(const QUrl &url, const HttpRequest &request)
{
    QNetworkRequest made(url);
    made.setRawHeader("Accept", request.accept);
    if (!request.contentType.isEmpty())
        made.setRawHeader("Content-Type", request.contentType);
    // Left to itself Qt names a browser, and the device's language, in which the server would then write its numbers.
    made.setRawHeader("User-Agent", "Quorvel");
    made.setRawHeader("Accept-Language", "*");
    // A redirected request would take the operator's tokens along to wherever it leads.
    made.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    made.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    // A connection may die unnoticed while nobody uses it, and no request is sent a second time.
    made.setAttribute(QNetworkRequest::ConnectionCacheExpiryTimeoutSecondsAttribute, 30);
    // Left to itself Qt unpacks answers twice, and on the UI thread. Files are handed on as they come.
    made.setRawHeader("Accept-Encoding", request.accept == "application/json" ? "gzip" : "identity");
    return made;
}

/// Ends a request without an answer. Behind a dead spot the system would go on sending it, and the server book it after
/// the operator has looked, and saved again: what the network hasn't taken yet goes with the connection.
void cutOff(QNetworkReply *reply)
{
    // Qt doesn't hand out its sockets. Those of its requests are kept alive; the one that labels go out on isn't.
    for (const QString &number : QDir("/proc/self/fd").entryList(QDir::System)) {
        const int socket = number.toInt();
        int isKeptAlive = 0;
        socklen_t size = sizeof isKeptAlive;
        constexpr linger dropsTheRest{.l_onoff = 1, .l_linger = 0}; // once it closes
        if (getsockopt(socket, SOL_SOCKET, SO_KEEPALIVE, &isKeptAlive, &size) == 0 && isKeptAlive)
            setsockopt(socket, SOL_SOCKET, SO_LINGER, &dropsTheRest, sizeof dropsTheRest);
    }
    reply->abort();
}

template <class Signal> QCoro::Task<> arrival(QNetworkReply *reply, Signal signal)
{
    Answer<bool> arrived(false);
    QObject::connect(reply, signal, reply, [giver = arrived.giver()] { giver.give(true); });
    QObject::connect(reply, &QNetworkReply::finished, reply, [giver = arrived.giver()] { giver.give(true); });
    if (!reply->isFinished())
        co_await arrived;
}

void throwIfBroken(
    const QNetworkReply &reply, const Wait *wait, const std::stop_token &cancellation, const QString &doubt)
{
    const QNetworkReply::NetworkError error = reply.error();
    const bool wasStopped = wait && wait->wasStopped();
    if (error == QNetworkReply::NoError && !wasStopped)
        return;
    if (wasStopped)
        throw NetworkException(QNetworkReply::OperationCanceledError, "You stopped waiting for the server." + doubt);
    if (reply.property(isTooLarge).toBool())
        throw NetworkException(error, "The server's answer is too large.");
    if (error == QNetworkReply::OperationCanceledError)
        // Of a look-up that was overtaken nobody is told: this is about those with a limit of their own.
        throw NetworkException(QNetworkReply::TimeoutError,
            cancellation.stop_requested() ? "The server did not answer soon enough."
                                          : "The server did not answer in time." + doubt);
    // Qt would send it again, which OnceOnly refuses; its word for that is "Unknown error".
    if (error == QNetworkReply::ContentReSendError || error == QNetworkReply::RemoteHostClosedError)
        throw NetworkException(error, "The connection was closed before the server answered." + doubt);
    if (error == QNetworkReply::ConnectionRefusedError || error == QNetworkReply::HostNotFoundError)
        throw NetworkException(error, "The server can't be reached: " + reply.errorString());
    // From 400 on Qt makes an error of the status too; those have numbers above the network's own.
    const int status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    const bool isStatus = status >= 400 && error >= QNetworkReply::ContentAccessDenied;
    if (!isStatus)
        throw NetworkException(error, reply.errorString());
}
}

QString HttpRequest::doubt() const
{
    if (!books || isInBackground) // what the client does of its own accord it repeats until it is done
        return {};
    return " What was to be saved, sent or printed may have been done all the same.";
}

HttpClient::HttpClient(std::unique_ptr<QNetworkAccessManager> handler)
    : m_handler(handler.release())
    , m_addresses(QNetworkInterface::allAddresses())
{
    // Whatever still waits for an answer when the application ends, its connections end with it.
    m_handler->setParent(qApp);
}

HttpClient::~HttpClient()
{
    if (m_handler)
        m_handler->deleteLater();
}

bool HttpClient::isStale() const
{
    // A router may have forgotten them all, and nobody reports another address in the same network. On a connection
    // that has just broken off, Qt may take the next request for the last one, and refuse its answer.
    return m_hadNoAnswer || m_addresses != QNetworkInterface::allAddresses();
}

QCoro::Task<HttpResponse> HttpClient::SendAsync(HttpRequest request)
{
    const QUrl url(request.address, QUrl::StrictMode);
    const bool isWeb = url.scheme() == "http" || url.scheme() == "https";
    if (!isWeb || url.host().isEmpty())
        throw NothingSent(InvalidURI);

    auto *body = new OnceOnly(request.body);
    QNetworkReply *reply = m_handler->sendCustomRequest(networkRequest(url, request), request.method, body);
    body->setParent(reply);
    HttpResponse response;
    response.m_cancellation = request.cancellation;
    response.m_doubt = request.doubt();
    const auto abort = [guard = QPointer(reply)] {
        if (guard)
            QMetaObject::invokeMethod(guard, std::bind_front(cutOff, guard), Qt::QueuedConnection);
    };
    const auto stop = std::make_shared<std::stop_callback<decltype(abort)>>(request.cancellation, abort);
    response.m_reply.reset(reply, [keep = shared_from_this(), guard = QPointer(reply), stop](QNetworkReply *) {
        if (!guard)
            return;
        keep->m_hadNoAnswer |= guard->rawHeaderPairs().isEmpty();
        guard->abort();
        guard->deleteLater();
    });
    if (!request.isInBackground) {
        response.m_wait = std::make_shared<Wait>(abort);
        QObject::connect(reply, &QNetworkReply::finished, reply, [wait = response.m_wait] { wait->end(); });
    }
    watch(reply);
    co_await arrival(reply, &QNetworkReply::metaDataChanged);
    qCDebug(httpLog).noquote() << request.method << url.toString(QUrl::RemoveQuery | QUrl::RemoveUserInfo)
                               << response.statusCode();
    if (!response.statusCode())
        throwIfBroken(*reply, response.m_wait.get(), request.cancellation, response.m_doubt);
    co_return response;
}

void HttpClient::watch(QNetworkReply *reply) const
{
    auto *clock = new QTimer(reply);
    clock->setSingleShot(true);
    clock->start(Timeout);
    QObject::connect(clock, &QTimer::timeout, reply, std::bind_front(cutOff, reply));
    QObject::connect(reply, &QNetworkReply::readyRead, clock, [=, end = QDeadlineTimer(6 * Timeout)] {
        const auto rest = std::chrono::duration_cast<std::chrono::milliseconds>(end.remainingTimeAsDuration());
        clock->start(std::min(clock->intervalAsDuration(), rest));
        if (reply->bytesAvailable() <= Download::MostBytes)
            return;
        reply->setProperty(isTooLarge, true);
        reply->abort();
    });
    // What an outage has swallowed is repeated within two minutes of it, or never: the connection has died.
    const auto atMostAfterOutage = std::min<std::chrono::milliseconds>(Timeout, std::chrono::minutes(2));
    QObject::connect(&DeviceState::instance(), &DeviceState::changedNetworkAccess, clock,
        [clock, atMostAfterOutage] { clock->start(atMostAfterOutage); });
    QObject::connect(
        qApp, &QCoreApplication::aboutToQuit, clock, [clock, atMost = TimeoutAtExit] { clock->start(atMost); });
}

int HttpResponse::statusCode() const
{
    return m_reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
}

HttpHeaders HttpResponse::headers() const
{
    HttpHeaders headers;
    for (const auto &[name, value] : m_reply->rawHeaderPairs())
        headers[QString::fromLatin1(name)] << QString::fromLatin1(value);
    return headers;
}

QCoro::Task<QByteArray> HttpResponse::readAll() const
{
    const HttpResponse keep = *this;
    co_await arrival(keep.m_reply.get(), &QNetworkReply::finished);
    throwIfBroken(*keep.m_reply, keep.m_wait.get(), keep.m_cancellation, keep.m_doubt);
    QByteArray body;
    const qint64 size = keep.m_reply->bytesAvailable();
    body.reserve(size + 64); // the JSON reader looks that far past the end, and needn't copy a large answer for it
    body.resize(size);
    keep.m_reply->read(body.data(), size);
    if (keep.m_reply->rawHeader("Content-Encoding").toLower() != "gzip")
        co_return body;
    if (size < 20'000)
        co_return unzipped(body, Download::MostBytes);
    co_return co_await inBackground([body] { return unzipped(body, Download::MostBytes); });
}
