#pragma once

#include "server/ApiRequest.h"

class BusyMessage;

/// Base of the clients, one for each area of the server, with a line for each operation:
///
///     const PalletPacks packs = co_await EnquiryClient().GetPalletPacksAsync(palletNumber);
///
/// A client is made for one use and may be gone before its answer comes. Operations throw an ApiException when the
/// server answers with anything but the expected, and a NetworkException when the network fails.
class BaseSwaggerClient
{
public:
    static constexpr QLatin1StringView InvalidCredential_Message{"Invalid Credential: Please login again"};

    /// Without an HTTP client each operation takes the one of GetClient().
    explicit BaseSwaggerClient(std::shared_ptr<HttpClient> httpClient = nullptr);
    /// For a look-up: its requests end when it is overtaken.
    explicit BaseSwaggerClient(std::stop_token cancellation);
    /// For a server other than the device's own.
    BaseSwaggerClient(std::shared_ptr<HttpClient> httpClient, const QString &address);

    /// The one HTTP client of the process. When the operator's tokens are over and the device is online, signs in again
    /// first: silently, then with a password that the operator is asked for. Callers that come meanwhile wait for the
    /// same sign-in. `blnGenerateToken` makes a new client and checks nothing, which is what signing in itself needs;
    /// `blnDisplayToast` tells the operator about a refused password.
    static QCoro::Task<std::shared_ptr<HttpClient>> GetClient(
        bool blnGenerateToken = false, bool blnDisplayToast = false);

    /// Replaces the HTTP client. Requests that are under way end on the one before.
    static void CreateNewClient();

    /// Why the server refused, or an empty text once the operator is signed in again. Stores no user when the operator
    /// has logged out, or somebody else has signed in, before the server answered.
    static QCoro::Task<QString> ReLogIntoWebsite(QString userName, QString password, bool blnDisplayToast);

    /// A new access token in exchange for the current one.
    static QCoro::Task<QString> GenerateNewToken();
    /// A new access token, stored with the current user; empty when there was none to get.
    static QCoro::Task<QString> UpdateDatabase();

    /// The busy message that a page shows while it waits for the server. A question for the password closes it.
    static inline std::weak_ptr<BusyMessage> Progress;

    /// The server's address as it was when this client was made.
    const QString BaseUrl;
    /// Keeps the text of an unreadable answer for its ApiException.
    bool ReadResponseAsString = false;
    /// Ends the requests of this client early.
    std::stop_token Cancellation;
    /// For what the client does of its own accord: it holds nobody up.
    bool IsInBackground = false;

protected:
    // An operation asks, or it books: saves, sends or prints something. When its answer is lost, the words for the
    // operator and what pages do next depend on that.
    ApiRequest get(const char *path) const { return request("GET", path, Asks); }
    ApiRequest askByPost(const char *path) const { return request("POST", path, Asks); }
    ApiRequest post(const char *path) const { return request("POST", path, Books); }
    ApiRequest put(const char *path) const { return request("PUT", path, Books); }
    ApiRequest bookByGet(const char *path) const { return request("GET", path, Books); }

private:
    enum Purpose { Asks, Books };
    ApiRequest request(QByteArray method, const char *path, Purpose purpose) const;

    const std::shared_ptr<HttpClient> m_httpClient;
};
