#include "server/session/JsonWebToken.h"

#include "core/errors/Exception.h"

#include <QJsonDocument>
#include <QJsonObject>

DateTime JsonWebToken::expiry(const QString &token)
{
    const QStringList parts = token.split('.');
    const QByteArray claims = QByteArray::fromBase64(parts.value(1).toLatin1(), QByteArray::Base64UrlEncoding);
    const QJsonDocument json = QJsonDocument::fromJson(claims);
    if (parts.size() != 3 || !json.isObject())
        throw Exception("The server's token can't be read.");
    const QJsonValue expires = json.object().value("exp");
    return expires.isDouble() ? DateTime(QDateTime::fromSecsSinceEpoch(expires.toInteger())) : DateTime();
}

bool JsonWebToken::isOver(const QString &token)
{
    return expiry(token) < DateTime::now();
}
