#include "server/BaseSwaggerClient.h"

#include "core/dialogs/Dialogs.h"
#include "database/BOBackGroundTaskLogger.h"
#include "device/Crashes.h"
#include "device/DeviceState.h"
#include "device/PasswordService.h"
#include "server/clients/LoginClient.h"
#include "server/session/BOAppUser.h"
#include "server/session/JsonWebToken.h"
#include "server/SessionHeaderHandler.h"
#include "settings/Settings.h"

namespace
{
std::shared_ptr<HttpClient> sharedClient;

/// The token of the back end counts only beside a valid access token.
bool needsSignIn(const CurrentAppUser &user)
{
    if (user.AccessToken.isEmpty())
        return false;
    return JsonWebToken::isOver(user.AccessToken)
        || (!user.RearEndToken.isEmpty() && JsonWebToken::isOver(user.RearEndToken));
}

QCoro::Task<> signInAgain(bool blnDisplayToast)
{
    const Session session;
    const CurrentAppUser user = Settings::CurrentUser();
    const QString refusal = co_await BaseSwaggerClient::ReLogIntoWebsite(user.UserName, user.Password, blnDisplayToast);
    // Not sooner: a request is under way before whoever awaits it can show a message.
    if (const auto busy = BaseSwaggerClient::Progress.lock())
        busy->close();
    if (refusal.isEmpty())
        co_return;
    Settings::setIsUnAuthorizedLogin(true);
    const std::optional<QString> typed = co_await PasswordService::ShowPromptPassword();
    if (typed && !session.isOver())
        co_await BaseSwaggerClient::ReLogIntoWebsite(user.UserName, *typed, blnDisplayToast);
}

/// Whoever comes while one sign-in is under way waits for it, and asks neither server nor operator again.
QCoro::Task<> signInAgainOnce(bool blnDisplayToast)
{
    static std::optional<std::vector<Answer<bool>::Giver>> waiting;
    if (waiting) {
        Answer<bool> done(true);
        waiting->push_back(done.giver());
        co_await done;
        co_return;
    }
    waiting.emplace();
    std::exception_ptr error;
    try {
        co_await signInAgain(blnDisplayToast);
    } catch (...) {
        error = std::current_exception();
    }
    waiting.reset(); // answers them all
    if (error)
        std::rethrow_exception(error);
}
}

void BaseSwaggerClient::CreateNewClient()
{
    sharedClient = std::make_shared<HttpClient>(std::make_unique<SessionHeaderHandler>());
}

QCoro::Task<std::shared_ptr<HttpClient>> BaseSwaggerClient::GetClient(bool blnGenerateToken, bool blnDisplayToast)
{
    if (!sharedClient || blnGenerateToken)
        CreateNewClient();
    if (blnGenerateToken || !DeviceState::instance().isInternetAvailable())
        co_return std::shared_ptr(sharedClient);
    // The request goes out even so, and meets the server's answer to the old token.
    std::exception_ptr error;
    try {
        if (needsSignIn(Settings::CurrentUser()))
            co_await signInAgainOnce(blnDisplayToast);
    } catch (...) {
        error = std::current_exception();
    }
    if (error)
        Crashes::TrackError(error);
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
    std::exception_ptr error;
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
        error = std::current_exception();
    }
    if (error)
        Crashes::TrackError(error);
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

ApiRequest BaseSwaggerClient::request(const char *method, const char *path, const char *contentType) const
{
    QString address = BaseUrl;
    while (address.endsWith('/'))
        address.chop(1);
    return ApiRequest(m_httpClient, {method, address + QLatin1StringView(path), {}, contentType, {}, Cancellation},
        ReadResponseAsString);
}
