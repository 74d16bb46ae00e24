#include "server/BaseSwaggerClient.h"

#include "core/dialogs/Dialogs.h"
#include "database/BOBackGroundTaskLogger.h"
#include "device/Crashes.h"
#include "device/DeviceState.h"
#include "server/clients/LoginClient.h"
#include "server/session/BOAppUser.h"
#include "server/session/JsonWebToken.h"
#include "server/session/SignInAgain.h"
#include "server/SessionHeaderHandler.h"
#include "settings/Settings.h"

namespace
{
std::shared_ptr<HttpClient> sharedClient;

/// For signing in and setting up: the operator can do nothing else meanwhile, and may ask again without harm.
std::shared_ptr<HttpClient> impatientClient()
{
    auto client = std::make_shared<HttpClient>(std::make_unique<SessionHeaderHandler>());
    client->Timeout = std::chrono::minutes(1);
    return client;
}
}

void BaseSwaggerClient::CreateNewClient()
{
    // Connections that were made in another network are dead, and a request on one would wait until its time is over.
    static const auto renewal = QObject::connect(
        &DeviceState::instance(), &DeviceState::changedNetworkAccess, &BaseSwaggerClient::CreateNewClient);
    sharedClient = std::make_shared<HttpClient>(std::make_unique<SessionHeaderHandler>());
}

QCoro::Task<std::shared_ptr<HttpClient>> BaseSwaggerClient::GetClient(bool blnGenerateToken, bool blnDisplayToast)
{
    if (!sharedClient || blnGenerateToken || sharedClient->isStale())
        CreateNewClient();
    if (blnGenerateToken)
        co_return impatientClient();
    if (!DeviceState::instance().isInternetAvailable())
        co_return std::shared_ptr(sharedClient);
    // The request goes out even so, and meets the server's answer to the old token.
    try {
        co_await SignInAgain::ifTokensAreOver(blnDisplayToast);
    } catch (...) {
        Crashes::TrackError(std::current_exception());
    }
    co_return std::shared_ptr(sharedClient);
}

QCoro::Task<QString> BaseSwaggerClient::ReLogIntoWebsite(QString userName, QString password, bool blnDisplayToast)
{
    const Session session;
    const QString refusal = co_await BOAppUser::LogIn(userName, password, session);
    if (!refusal.isEmpty()) {
        if (blnDisplayToast)
            Dialogs::instance().showSnackbar(InvalidCredential_Message);
        if (Settings::IsLoggingForBackgroundTask())
            BOBackGroundTaskLogger::SaveErrorLogMessage(QString(InvalidCredential_Message));
        co_return refusal;
    }
    if (session.isOver())
        co_return refusal;
    const CurrentAppUser user = co_await BOAppUser::LoadAppUser(userName, password);
    if (!session.isOver())
        Settings::setCurrentUser(user);
    co_return refusal;
}

QCoro::Task<QString> BaseSwaggerClient::GenerateNewToken()
{
    if (!sharedClient)
        CreateNewClient();
    return LoginClient(sharedClient).RefreshTokenAsync(Settings::CurrentUser().AccessToken);
}

QCoro::Task<QString> BaseSwaggerClient::UpdateDatabase()
{
    const Session session;
    QString token = "";
    try {
        token = co_await GenerateNewToken();
        const DateTime expiry = JsonWebToken::expiry(token);
        if (!session.isOver()) {
            CurrentAppUser user = Settings::CurrentUser();
            user.AccessToken = token;
            user.TokenExpiryDate = expiry;
            Settings::setCurrentUser(user);
            co_await BOAppUser::UpdateAppUserToken(token, expiry, user.Id);
        }
    } catch (...) {
        Crashes::TrackError(std::current_exception());
    }
    co_return token;
}

BaseSwaggerClient::BaseSwaggerClient(std::shared_ptr<HttpClient> httpClient)
    : BaseSwaggerClient(std::move(httpClient), Settings::OnSiteAPIUrl())
{
}

BaseSwaggerClient::BaseSwaggerClient(std::stop_token cancellation)
    : BaseSwaggerClient()
{
    Cancellation = std::move(cancellation);
}

BaseSwaggerClient::BaseSwaggerClient(std::shared_ptr<HttpClient> httpClient, const QString &address)
    : BaseUrl(address)
    , m_httpClient(std::move(httpClient))
{
    Settings::setVurovAPIUrl(BaseUrl);
}

ApiRequest BaseSwaggerClient::request(QByteArray method, const char *path, Purpose purpose) const
{
    QString address = BaseUrl;
    while (address.endsWith('/'))
        address.chop(1);
    const QByteArray contentType = method == "GET" ? "" : "application/json; charset=utf-8";
    return ApiRequest(m_httpClient,
        {method, address + QLatin1StringView(path), {}, contentType, {}, Cancellation, IsInBackground,
            purpose == Books},
        ReadResponseAsString);
}
