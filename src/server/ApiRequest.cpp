#include "server/ApiRequest.h"

#include "core/dialogs/Waits.h"
#include "core/records/DateTime.h"
#include "core/records/Decimal.h"
#include "core/text/Utils.h"
#include "server/BaseSwaggerClient.h"
#include "server/Secrets.h"
#include "server/session/SignInAgain.h"
#include "settings/Settings.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QUrl>
#include <QUuid>

QString ConvertToString(const QString &value)
{
    return value;
}

QString ConvertToString(const char *value)
{
    return QString::fromUtf8(value);
}

QString ConvertToString(bool value)
{
    return value ? "true" : "false";
}

QString ConvertToString(double value)
{
    return QString::number(value, 'g', QLocale::FloatingPointShortest);
}

QString ConvertToString(const Decimal &value)
{
    return value.toString();
}

QString ConvertToString(const DateTime &value)
{
    return value.toString("s");
}

QString ConvertToString(const QUuid &value)
{
    return value.toString(QUuid::WithoutBraces);
}

QString ConvertToString(const QByteArray &value)
{
    return QString::fromLatin1(value.toBase64());
}

ApiRequest::ApiRequest(std::shared_ptr<HttpClient> client, HttpRequest request, bool asString)
    : m_client(std::move(client))
    , m_request(std::move(request))
    , m_asString(asString)
{
}

ApiRequest &&ApiRequest::path(const char *name, const QString &value) &&
{
    if (value.isNull())
        m_missing = QString::fromLatin1(name);
    m_request.address.replace(
        QString("{%1}").arg(QLatin1StringView(name)), QString::fromLatin1(QUrl::toPercentEncoding(value)));
    return std::move(*this);
}

ApiRequest &&ApiRequest::addQuery(const char *key, const QString &value)
{
    const char mark = m_request.address.contains('?') ? '&' : '?';
    m_request.address += QString::fromLatin1(
        mark + QUrl::toPercentEncoding(QString::fromLatin1(key)) + '=' + QUrl::toPercentEncoding(value));
    return std::move(*this);
}

ApiRequest &&ApiRequest::body(const char *name, const QString &text) &&
{
    if (text.isNull())
        m_missing = QString::fromLatin1(name);
    return addBody(writeJson(text));
}

ApiRequest &&ApiRequest::addBody(QByteArray json)
{
    m_request.contentType = "application/json";
    m_request.body = std::move(json);
    return std::move(*this);
}

/// Nothing that the request has said of the operator but their name.
static QString withoutSecrets(const QString &answer, const QByteArray &sent)
{
    const CurrentAppUser user = Settings::CurrentUser();
    const QJsonObject signIn = QJsonDocument::fromJson(sent).object();
    return withoutSecrets(
        answer, {user.AccessToken, user.RearEndToken, signIn["password"].toString(), signIn["pin"].toString()});
}

/// What the headers of a request will say.
static auto operatorAndSystem()
{
    return std::tuple(Settings::CurrentUser().UserName, Settings::Module(), Settings::SiteCode());
}

/// Signs in again where that is due: before the request, or when the server doesn't accept its tokens. Then it has done
/// nothing, and the request is sent once more.
static QCoro::Task<HttpResponse> sendForOperator(HttpRequest request)
{
    // Signing in again may take long. What one operator has done is never booked for another, nor in another system
    // that was chosen on the login page meanwhile.
    const auto throwIfOvertaken = [sender = operatorAndSystem(), stops = Waits::instance().stops()] {
        if (operatorAndSystem() != sender)
            throw NothingSent("Somebody else has signed in meanwhile. Nothing was sent.");
        if (Waits::instance().stops() != stops)
            throw NothingSent("You stopped waiting. Nothing was sent.");
    };
    for (bool isRepeat = false;; isRepeat = true) {
        const auto client = co_await BaseSwaggerClient::GetClient();
        throwIfOvertaken();
        const QString token = Settings::CurrentUser().AccessToken;
        const HttpResponse response = co_await client->SendAsync(request);
        if (response.statusCode() != 401 || isRepeat)
            co_return response;
        const bool isSignedIn = co_await SignInAgain::afterRefusal(token);
        throwIfOvertaken();
        if (!isSignedIn)
            co_return response;
    }
}

QCoro::Task<HttpResponse> ApiRequest::answer(ApiRequest request, bool isFile)
{
    if (!request.m_missing.isNull())
        throw ArgumentMissingException(request.m_missing);
    request.m_request.accept = isFile ? "application/octet-stream" : "application/json";
    const HttpResponse response = co_await (
        request.m_client ? request.m_client->SendAsync(request.m_request) : sendForOperator(request.m_request));
    const int status = response.statusCode();
    if (status == 200 || (isFile && status == 206))
        co_return response;
    const QByteArray body = co_await response.readAll();
    // Who has given up the prompt for a new password has to know what it was good for.
    const bool isSignedOut = status == 401 && Settings::IsUnAuthorizedLogin();
    QString message = isSignedOut ? Utils::ParseApiException(status, {})
                                  : QString("The HTTP status code of the response was not expected (%1).").arg(status);
    if (status == 502 || status == 504) // from a gateway, and the server may have gone on
        message += request.m_request.doubt();
    throw ApiException(message, status,
        body.isEmpty() ? QString() : withoutSecrets(QString::fromUtf8(body), request.m_request.body),
        response.headers());
}

/// As errors name it; `name` is its name in C++.
static QString typeName(const record::Type &type, const QString &name)
{
    if (type.kind == record::Kind::List)
        return QString("QList<%1>").arg(typeName(*type.element, name.section('<', 1).chopped(1)));
    return type.kind == record::Kind::Record ? "Quorvel.Helpers." + name.section(':', -1) : name;
}

/// Why the server refuses, in its own words.
static void hideSecrets(const record::Type &type, void *answer, const QByteArray &sent)
{
    const record::Field *words = type.kind == record::Kind::Record ? type.fields().find("ErrorMessage") : nullptr;
    if (!words || words->kind() != record::Kind::Text || !words->value(answer))
        return;
    auto &text = *static_cast<QString *>(words->create(answer));
    if (!text.isEmpty())
        text = withoutSecrets(text, sent);
}

QCoro::Task<> ApiRequest::receive(ApiRequest request, const record::Type &type, const char *sender, void *value)
{
    const bool asString = request.m_asString;
    const QByteArray sent = request.m_request.body;
    const HttpResponse response = co_await answer(std::move(request), false);
    QByteArray body = co_await response.readAll();
    QString text = "";
    if (asString)
        text += withoutSecrets(QString::fromUtf8(body), sent);
    const auto exception = [&](const QString &message, std::exception_ptr error = {}) {
        return ApiException(message, response.statusCode(), text, response.headers(), std::move(error));
    };
    const QByteArrayView content = QByteArrayView(body).trimmed();
    if (content.isEmpty() || content == "null")
        throw exception("Response was null which was not expected.");

    const bool takesLongerThanAFrame = body.size() > 200'000;
    auto read = [&type, value, body = std::move(body)]() mutable { record::readJson(std::move(body), type, value); };
    try {
        if (takesLongerThanAFrame)
            co_await inBackground(std::move(read));
        else
            read();
        hideSecrets(type, value, sent);
    } catch (const JsonException &) {
        const QString name = typeName(type, QString(sender).section("[T = ", 1).chopped(1));
        throw exception(QString("Could not deserialize the response body %1 as %2.")
                            .arg(QLatin1StringView(asString ? "string" : "stream"), name),
            std::current_exception());
    }
}
