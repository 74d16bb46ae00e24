#pragma once

#include "core/errors/Exception.h"

#include <QList>
#include <QStringList>

/// A field that failed its check, and what to tell the operator about it.
struct ValidateModelResult {
    QString FieldName;
    QString Message;
};

/// The outcome of an operation that can fail without being an error.
class MethodResult
{
public:
    /// The numbers are stored and compared elsewhere.
    enum ResultTypeIndex { Error = 0, Success = 1, Warning = 2, Validation = 3, Cancelled = 4 };

    MethodResult() = default;
    MethodResult(ResultTypeIndex type, QString message, QList<ValidateModelResult> validationErrors = {});
    /// An error; a `message` of its own moves the error's text to `InnerMessage`.
    explicit MethodResult(const std::exception_ptr &error);
    MethodResult(QString message, const std::exception_ptr &error);
    /// A validation failure, unless the list is empty.
    explicit MethodResult(QList<ValidateModelResult> validationErrors);

    ResultTypeIndex ResultType = Success;
    QString Message{""};
    QString InnerMessage{""};
    std::exception_ptr Exception;
    QList<ValidateModelResult> ValidationErrors;

    bool IsOk() const { return ResultType == Success; }
    /// Each different message once, a line each.
    QString ValidationMessage() const;

    void ThrowIfError() const;
    void ThrowIfNotOk() const;
};

/// Carries a result that was no success.
class MethodResultException : public Exception
{
public:
    explicit MethodResultException(MethodResult result)
        : Exception(result.Message)
        , Result(std::move(result))
    {
    }
    MethodResult Result;
};
