#include "core/dialogs/TellOperator.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"

static std::optional<CustomException> refusalIn(const std::exception_ptr &error)
{
    try {
        std::rethrow_exception(error);
    } catch (const CustomException &refusal) {
        return refusal;
    } catch (...) {
        return std::nullopt;
    }
}

void recordFailure(const std::exception_ptr &error, Caller caller)
{
    if (!refusalIn(error))
        reportError(caller.function_name(), error);
}

QString titleOf(const std::exception_ptr &error, const QString &otherwise)
{
    const std::optional<CustomException> refusal = refusalIn(error);
    return refusal && !refusal->title().isNull() ? refusal->title() : otherwise;
}

QCoro::Task<> tellOperator(std::exception_ptr error, QString title, Caller caller)
{
    recordFailure(error, caller);
    return Dialogs::instance().showError(error, titleOf(error, title));
}
