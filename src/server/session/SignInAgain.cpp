#include "server/session/SignInAgain.h"

#include "core/async/Async.h"
#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "device/Crashes.h"
#include "device/DeviceState.h"
#include "device/PasswordService.h"
#include "server/BaseSwaggerClient.h"
#include "server/session/JsonWebToken.h"
#include "server/session/Session.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

#include <QElapsedTimer>
#include <QScopeGuard>

namespace
{
/// The token of the back end counts only beside a valid access token.
bool areTokensOver()
{
    const CurrentAppUser user = Settings::CurrentUser();
    // Who got in offline where nothing can be protected has a password, but no token: it was unreadable.
    if (user.AccessToken.isEmpty())
        return user.AccessToken.isNull() && !user.Password.isEmpty();
    return JsonWebToken::isOver(user.AccessToken)
        || (!user.RearEndToken.isEmpty() && JsonWebToken::isOver(user.RearEndToken));
}

/// Also at a start, before which nobody may have logged out.
bool isSignInAwaited()
{
    const auto pages = Navigator::instance().pages();
    return !Utils::isSomebodySignedIn()
        || (!pages.isEmpty() && (pages.first()->name() == "LoginPage" || pages.first()->name() == "WebAPIUrl"));
}

/// Why it didn't work; an empty text when it did.
QCoro::Task<QString> refusalOf(QString userName, QString password, bool displaysToast)
{
    try {
        co_return co_await BaseSwaggerClient::ReLogIntoWebsite(userName, password, displaysToast);
    } catch (...) {
        co_return errorMessage(std::current_exception());
    }
}

QCoro::Task<> signIn(bool displaysToast)
{
    const Session session;
    const CurrentAppUser user = Settings::CurrentUser();
    if (user.UserName.isEmpty())
        co_return;
    // A password that was refused once would only lock its owner out.
    const bool isSignedIn = !Settings::IsUnAuthorizedLogin()
        && (co_await BaseSwaggerClient::ReLogIntoWebsite(user.UserName, user.Password, displaysToast)).isEmpty();
    if (isSignedIn || session.isOver())
        co_return;
    Settings::setIsUnAuthorizedLogin(true);
    if (isSignInAwaited())
        co_return;
    if (const auto busy = BaseSwaggerClient::Progress.lock())
        busy->close();
    while (const std::optional<QString> typed = co_await PasswordService::ShowPromptPassword()) {
        if (session.isOver())
            co_return;
        const QString refusal = co_await refusalOf(user.UserName, *typed, displaysToast);
        if (refusal.isEmpty() || session.isOver())
            co_return;
        co_await Dialogs::instance().showError(refusal, "Login Error");
    }
}

std::chrono::milliseconds spentBefore{0};
QElapsedTimer attempt; ///< invalid while there is none

QCoro::Task<> signInOnce(bool displaysToast)
{
    static std::optional<std::vector<Answer<bool>::Giver>> waiting;
    if (waiting) {
        Answer<bool> done(true);
        waiting->push_back(done.giver());
        co_await done;
        co_return;
    }
    waiting.emplace();
    attempt.start();
    const auto answerThemAll = qScopeGuard([] {
        spentBefore = SignInAgain::timeSpent();
        attempt.invalidate();
        waiting.reset();
    });
    co_await signIn(displaysToast);
}
}

QCoro::Task<> SignInAgain::ifTokensAreOver(bool blnDisplayToast)
{
    if (areTokensOver())
        co_await signInOnce(blnDisplayToast);
}

QCoro::Task<bool> SignInAgain::afterRefusal(QString accessToken)
{
    const auto isRenewed = [=] { return Settings::CurrentUser().AccessToken != accessToken; };
    const auto renew = [=]() -> QCoro::Task<> {
        // Where the tokens are over, the refused request has just tried it.
        if (!isRenewed() && DeviceState::instance().isInternetAvailable() && !areTokensOver())
            co_await signInOnce(false);
    };
    if (const auto error = co_await errorOf(renew()))
        Crashes::TrackError(error);
    co_return isRenewed();
}

std::chrono::milliseconds SignInAgain::timeSpent()
{
    return spentBefore + std::chrono::milliseconds(attempt.isValid() ? attempt.elapsed() : 0);
}
