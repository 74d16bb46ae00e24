#pragma once

#include "core/async/Async.h"
#include "core/records/Json.h"
#include "server/FileResponse.h"

#include <concepts>

/// An operation was called without an argument that it can't do without. Nothing was sent.
class ArgumentMissingException : public Exception
{
public:
    explicit ArgumentMissingException(const QString &parameter)
        : Exception(QString("The argument '%1' is missing.").arg(parameter))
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
    [[noreturn]] static void throwUnreadable(
        const HttpResponse &response, const QString &type, const QString &text, std::exception_ptr error);

    template <class T> static QCoro::Task<T> send(ApiRequest request)
    {
        const bool asString = request.m_asString;
        const HttpResponse response = co_await answer(std::move(request), std::same_as<T, FileResponse>);
        if constexpr (std::same_as<T, FileResponse>) {
            co_return FileResponse(response);
        } else {
            QByteArray body = co_await response.readAll();
            const QString text = asString ? QString::fromUtf8(body) : QString();
            std::optional<T> value;
            std::exception_ptr error;
            try {
                value = co_await read<T>(std::move(body));
            } catch (const JsonException &) {
                error = std::current_exception();
            }
            if (error)
                throwUnreadable(response, typeName<T>(), text, error);
            if (!value)
                throw ApiException("Response was null which was not expected.", response.statusCode(),
                    text.isNull() ? "" : text, response.headers());
            co_return std::move(*value);
        }
    }

    /// Absent for an empty body or a null. What would take longer than a frame is read on a worker.
    template <class T> static QCoro::Task<std::optional<T>> read(QByteArray body)
    {
        const bool isLarge = body.size() > 200'000;
        auto parse = [body = std::move(body)]() mutable -> std::optional<T> {
            if (QByteArrayView(body).trimmed().isEmpty())
                return {};
            return readJson<std::optional<T>>(std::move(body));
        };
        if (isLarge)
            co_return co_await inBackground(std::move(parse));
        co_return parse();
    }

    template <class T> static QString typeName()
    {
        const QString name = QLatin1StringView(QMetaType::fromType<T>().name());
        if constexpr (record::IsRecord<T>)
            return "Quorvel.Helpers." + name.section(':', -1);
        else if constexpr (requires(T list) { list.emplaceBack(); })
            return QString("QList<%1>").arg(typeName<typename T::value_type>());
        else
            return name;
    }

    std::shared_ptr<HttpClient> m_client;
    HttpRequest m_request;
    bool m_asString;
    QString m_missing;
};
