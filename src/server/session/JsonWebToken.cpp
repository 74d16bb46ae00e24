#include "server/session/JsonWebToken.h"

#include "core/errors/Exception.h"

#include <QJsonDocument>
#include <QJsonObject>

/// Invalid when the token doesn't say.
static QDateTime endOf(const QString &token)
{
    const QStringList parts = token.split('.');
    const QByteArray claims = QByteArray::fromBase64(parts.value(1).toLatin1(), QByteArray::Base64UrlEncoding);
    const QJsonDocument json = QJsonDocument::fromJson(claims);
    if (parts.size() != 3 || !json.isObject())
        throw Exception("The server's token can't be read.");
    const QJsonValue expires = json.object().value("exp");
    return expires.isDouble() ? QDateTime::fromSecsSinceEpoch(expires.toInteger()) : QDateTime();
}

DateTime JsonWebToken::expiry(const QString &token)
{
    return DateTime(endOf(token));
}

bool JsonWebToken::isOver(const QString &token)
{
    // Not by the clock on the wall: when that goes back in autumn, a token would live an hour longer here.
    const QDateTime end = endOf(token);
    return !end.isValid() || end < QDateTime::currentDateTimeUtc();
}
