#include "server/ApiException.h"

#include "core/async/Async.h"

static QString composed(const QString &message, int statusCode, const QString &response)
{
    return message + "\n\nStatus: " + QString::number(statusCode) + "\nResponse: \n"
        + (response.isNull() ? "(null)" : response.left(512));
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
    QString description = "ApiException: " + message();
    if (InnerException)
        description += "\nCaused by: " + errorMessage(InnerException);
    return "HTTP Response: \n\n" + Response + "\n\n" + description;
}
