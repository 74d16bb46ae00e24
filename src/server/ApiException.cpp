#include "server/ApiException.h"

#include "core/Async.h"

static QString composed(const QString &message, int statusCode, const QString &response)
{
    return message + QStringLiteral("\n\nStatus: ") + QString::number(statusCode) + QStringLiteral("\nResponse: \n")
        + (response.isNull() ? QStringLiteral("(null)") : response.left(512));
}

ApiException::ApiException(
    const QString &message, int statusCode, QString response, HttpHeaders headers, std::exception_ptr innerException)
    : Exception(composed(message, statusCode, response))
    , StatusCode(statusCode)
    , Response(std::move(response))
    , Headers(std::move(headers))
    , InnerException(std::move(innerException))
{
}

QString ApiException::ToString() const
{
    QString description = QStringLiteral("ApiException: ") + message();
    if (InnerException)
        description += QStringLiteral("\nCaused by: ") + errorMessage(InnerException);
    return QStringLiteral("HTTP Response: \n\n") + Response + QStringLiteral("\n\n") + description;
}
