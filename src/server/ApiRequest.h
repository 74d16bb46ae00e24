#pragma once

#include "core/async/Async.h"
#include "core/records/Json.h"
#include "server/FileResponse.h"

#include <concepts>

/// An operation was called without an argument that it can't do without.
class ArgumentMissingException : public NothingSent
{
public:
    explicit ArgumentMissingException(const QString &parameter)
        : NothingSent(QString("The argument '%1' is missing.").arg(parameter))
    {
    }
};

/// How values stand in addresses: numbers with a point and without groups, flags in small letters, lists with commas.
QString ConvertToString(const QString &value);
QString ConvertToString(const char *value);
QString ConvertToString(bool value);
QString ConvertToString(double value);
QString ConvertToString(const Decimal &value);
QString ConvertToString(const DateTime &value);
QString ConvertToString(const QUuid &value);
QString ConvertToString(const QByteArray &value);
template <class T>
requires(std::integral<T> || std::is_enum_v<T>) QString ConvertToString(T value)
{
    return QString::number(qint64(value));
}
template <class T> QString ConvertToString(const QList<T> &values)
{
    QStringList texts;
    for (const T &value : values)
        texts << ConvertToString(value);
    return texts.join(',');
}

/// One request in the making, and the way to its answer: the type that an operation returns says how to read it.
///
///     QCoro::Task<PalletPacks> GetPalletPacksAsync(QString palletNumber, std::optional<bool> includeDeletedPacks = {})
///     {
///         return get("/api/v4/Enquiry/Packs/{palletNumber}")
///             .path("palletNumber", palletNumber)
///             .query("includeDeletedPacks", includeDeletedPacks);
///     }
class ApiRequest
{
public:
    ApiRequest(std::shared_ptr<HttpClient> client, HttpRequest request, bool asString);

    /// Fills in a {placeholder}.
    ApiRequest &&path(const char *name, const QString &value) &&;

    /// One key of the query; without a value it is left out.
    template <class T> ApiRequest &&query(const char *key, const T &value) &&
    {
        if constexpr (requires { value.has_value(); })
            return value ? std::move(*this).query(key, *value) : std::move(*this);
        else if constexpr (requires { value.isNull(); })
            return value.isNull() ? std::move(*this) : addQuery(key, ConvertToString(value));
        else if constexpr (requires { value.isAbsent(); })
            return value.isAbsent() ? std::move(*this) : addQuery(key, ConvertToString(value));
        else
            return addQuery(key, ConvertToString(value));
    }

    /// A record, a list or a number as the request's JSON body.
    template <class T> ApiRequest &&body(const T &value) &&
    {
        static_assert(!std::same_as<T, QString>, "Name the text, since it may be missing: body(\"name\", text)");
        return addBody(writeJson(value));
    }
    ApiRequest &&body(const char *name, const QString &text) &&;

    template <class T> operator QCoro::Task<T>() && { return send<T>(std::move(*this)); }

private:
    ApiRequest &&addQuery(const char *key, const QString &value);
    ApiRequest &&addBody(QByteArray json);

    /// Sends the request, after signing in again where that is due. Throws unless the status means success.
    static QCoro::Task<HttpResponse> answer(ApiRequest request, bool isFile);
    /// Reads the answer into `value`, of this type. `sender` is the __PRETTY_FUNCTION__ of a template of the type,
    /// which says its name.
    static QCoro::Task<> receive(ApiRequest request, const record::Type &type, const char *sender, void *value);

    /// Stands in every file that includes a client, once for each of its operations: keep it short.
    template <class T> static QCoro::Task<T> send(ApiRequest request)
    {
        if constexpr (std::same_as<T, FileResponse>) {
            co_return FileResponse(co_await answer(std::move(request), true));
        } else {
            T value{};
            co_await receive(std::move(request), record::typeOf<T>, __PRETTY_FUNCTION__, &value);
            co_return std::move(value);
        }
    }

    std::shared_ptr<HttpClient> m_client;
    HttpRequest m_request;
    bool m_asString;
    QString m_missing;
};
