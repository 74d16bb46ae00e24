#pragma once

#include "core/errors/Exception.h"

#include <QStringList>

#include <exception>
#include <map>

struct HeaderNameLess {
    bool operator()(const QString &a, const QString &b) const { return a.compare(b, Qt::CaseInsensitive) < 0; }
};

/// The headers of an answer, found by name in any case.
using HttpHeaders = std::map<QString, QStringList, HeaderNameLess>;

/// The server answered, but not what was expected.
class ApiException : public Exception
{
public:
    /// An absent response stands for an answer without a body.
    ApiException(const QString &message, int statusCode, QString response, HttpHeaders headers,
        std::exception_ptr innerException = {});

    const int StatusCode;
    const QString Response;
    const HttpHeaders Headers;
    /// What was wrong with the body, if that is what failed.
    const std::exception_ptr InnerException;

    /// Status, whole response and cause, for support.
    QString ToString() const;
};

/// One whose answer carried a record.
template <class Record> class ApiResultException : public ApiException
{
public:
    ApiResultException(const QString &message, int statusCode, QString response, HttpHeaders headers, Record result,
        std::exception_ptr innerException = {})
        : ApiException(message, statusCode, std::move(response), std::move(headers), std::move(innerException))
        , Result(std::move(result))
    {
    }

    const Record Result;
};
