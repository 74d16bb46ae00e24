#pragma once

#include <QCoroTask>
#include <QString>

#include <functional>
#include <optional>

/// Gets the operator new tokens: with the password that the device remembers, and when that is refused, with one that
/// they are asked for. Nobody is asked while the client waits for a sign-in: the operator has gone. Whoever comes while
/// one attempt is under way waits for it, and asks neither server nor operator again.
namespace SignInAgain
{
using Prompt = std::function<QCoro::Task<std::optional<QString>>()>;

/// Does nothing while the tokens are good. `blnDisplayToast` tells the operator about a refused password.
QCoro::Task<> ifTokensAreOver(bool blnDisplayToast);
/// For tokens that look good, and that the server refuses all the same.
QCoro::Task<> afterRefusal(Prompt prompt);
}
