#pragma once

#include <QDateTime>

namespace practice
{
/// Signed, expiring tokens (JSON Web Tokens, HS256) as the server issues them.
namespace token
{
QByteArray issue(const QString &userName, const QDateTime &expires);

/// Who the token was issued to; absent when the signature is wrong or the time is over.
QString userName(const QByteArray &token);
}
}
