/*
 * Issues and checks tokens of three Base64url parts with dots between them: a header, the claims,
 * and an HMAC-SHA256 over the first two. Both directions go through signature(), so they share its
 * key and encoding, and a token's claims are read only once its signature has matched.
 */
#include "packhouse/Token.h"

#include "packhouse/Json.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QMessageAuthenticationCode>

#include <atomic>

namespace practice
{
static constexpr auto urlSafe = QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals;

static QByteArray signature(const QByteArray &content)
{
    // Signs nothing but practice tokens.
    static const QByteArray key("the practice packhouse signs with this");
    return QMessageAuthenticationCode::hash(content, key, QCryptographicHash::Sha256).toBase64(urlSafe);
}

QByteArray token::issue(const QString &userName, const QDateTime &expires)
{
    static std::atomic_int number; // two tokens of one second still differ
    const Json header = Json::object({{"alg", "HS256"}, {"typ", "JWT"}});
    const Json claims
        = Json::object({{"sub", userName}, {"jti", QString::number(++number)}, {"exp", expires.toSecsSinceEpoch()}});
    const QByteArray content = header.text().toBase64(urlSafe) + '.' + claims.text().toBase64(urlSafe);
    return content + '.' + signature(content);
}

QString token::userName(const QByteArray &token)
{
    const QByteArrayList parts = token.split('.');
    // The count is tested first, because the parts are indexed right after it.
    if (parts.size() != 3 || signature(parts[0] + '.' + parts[1]) != parts[2])
        return {};
    const QJsonObject claims = QJsonDocument::fromJson(QByteArray::fromBase64(parts[1], urlSafe)).object();
    // A token is over in the very second it names, and a missing expiry reads as 0, which is over
    // too.
    if (claims["exp"].toInteger() <= QDateTime::currentSecsSinceEpoch())
        return {};
    return claims["sub"].toString();
}
}
