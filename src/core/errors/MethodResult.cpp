#include "core/errors/MethodResult.h"

namespace
{
/// The text of the error that caused this one, absent when nothing did.
QString innerMessage(const std::exception_ptr &error)
{
    try {
        std::rethrow_exception(error);
    } catch (const std::nested_exception &outer) {
        return outer.nested_ptr() ? errorMessage(outer.nested_ptr()) : QString();
    } catch (...) {
        return {};
    }
}
}

MethodResult::MethodResult(ResultTypeIndex type, QString message, QList<ValidateModelResult> validationErrors)
    : ResultType(type)
    , Message(std::move(message))
    , ValidationErrors(std::move(validationErrors))
{
}

MethodResult::MethodResult(const std::exception_ptr &error)
    : ResultType(Error)
    , Message(errorMessage(error))
    , InnerMessage(innerMessage(error))
{
}

MethodResult::MethodResult(QString message, const std::exception_ptr &error)
    : ResultType(Error)
    , Message(std::move(message))
    , InnerMessage(errorMessage(error))
{
}

MethodResult::MethodResult(QList<ValidateModelResult> validationErrors)
    : ResultType(validationErrors.isEmpty() ? Success : Validation)
    , ValidationErrors(std::move(validationErrors))
{
}

QString MethodResult::ValidationMessage() const
{
    QStringList messages;
    for (const ValidateModelResult &error : ValidationErrors)
        messages << error.Message;
    messages.removeDuplicates();
    return messages.join("\r\n");
}

void MethodResult::ThrowIfError() const
{
    if (ResultType == Error)
        throw MethodResultException(*this);
}

void MethodResult::ThrowIfNotOk() const
{
    if (!IsOk())
        throw MethodResultException(*this);
}
