#pragma once

#include <QCoroTask>
#include <QString>

#include <chrono>

/// Gets the operator new tokens: with the password that the device remembers, and when that is refused, with one that
/// they are asked for. Nobody is asked while the client waits for a sign-in: the operator has gone. Whoever comes while
/// one attempt is under way waits for it, and asks neither server nor operator again.
namespace SignInAgain
{
/// Does nothing while the tokens are good. `blnDisplayToast` tells the operator about a refused password.
QCoro::Task<> ifTokensAreOver(bool blnDisplayToast);
/// For a request whose access token looks good, and that the server has refused for it all the same. Whether the
/// operator has another one now.
QCoro::Task<bool> afterRefusal(QString accessToken);
/// How long all attempts have taken so far, with the one that is under way.
std::chrono::milliseconds timeSpent();
}
