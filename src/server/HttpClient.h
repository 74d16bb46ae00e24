#pragma once

#include "server/ApiException.h"

#include <QCoroTask>
#include <QHostAddress>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>

#include <chrono>
#include <memory>
#include <stop_token>

class Wait;

/// The network failed, not the server: no answer came, or only a part of one.
class NetworkException : public Exception
{
public:
    NetworkException(QNetworkReply::NetworkError error, QString message)
        : Exception(std::move(message))
        , Error(error)
    {
    }
    const QNetworkReply::NetworkError Error;
};

/// The request has never left the device.
class NothingSent : public Exception
{
    using Exception::Exception;
};

struct HttpRequest {
    QByteArray method;
    QString address; ///< whole and escaped
    QByteArray accept;
    QByteArray contentType; ///< empty: the request has no body
    QByteArray body;
    std::stop_token cancellation;
    bool isInBackground = false; ///< the operator doesn't wait for the answer, and can't end it
    bool books = false; ///< saves, sends or prints something

    /// Follows the words about a lost answer: what the request books may be done.
    QString doubt() const;
};

/// An answer whose headers have arrived. Its connection is free again when the last copy is gone.
class HttpResponse
{
public:
    int statusCode() const;
    HttpHeaders headers() const;
    /// The body as it comes in.
    QIODevice &stream() const { return *m_reply; }
    /// The whole body. Throws a NetworkException when it breaks off.
    QCoro::Task<QByteArray> readAll() const;

private:
    friend class HttpClient;
    std::shared_ptr<QNetworkReply> m_reply;
    std::shared_ptr<Wait> m_wait;
    std::stop_token m_cancellation;
    QString m_doubt;
};

/// Sends requests, each of them once and without following redirects. For the UI thread; waits without blocking it. The
/// operator can end a long wait: that is a NetworkException too.
class HttpClient : public std::enable_shared_from_this<HttpClient>
{
public:
    /// What is said about an address that names no server.
    static constexpr QLatin1StringView InvalidURI{
        "The request URI must either be an absolute URI or BaseAddress must be set."};

    /// The handler sends the requests and may add to them.
    explicit HttpClient(std::unique_ptr<QNetworkAccessManager> handler);
    ~HttpClient();

    /// How long the server may take until its headers arrive, and then until the next part of the body does.
    std::chrono::milliseconds Timeout = std::chrono::minutes(10);
    /// The `Timeout` of requests that run when the application is left.
    std::chrono::milliseconds TimeoutAtExit = std::chrono::seconds(3);

    /// Ends when the headers have arrived. Throws a NetworkException when none do.
    QCoro::Task<HttpResponse> SendAsync(HttpRequest request);
    /// Whether its connections may be dead: a request had no answer, or the device has another address now.
    bool isStale() const;

private:
    void watch(QNetworkReply *reply) const;

    QPointer<QNetworkAccessManager> m_handler;
    const QList<QHostAddress> m_addresses;
    bool m_hadNoAnswer = false;
};
