#include "rework/Refusal.h"

#include "core/errors/CustomException.h"

Refusal Refusal::with(Values values) const
{
    Refusal filled = *this;
    for (const auto &[name, value] : values) {
        const QString placeholder = '{' + QString(name) + '}';
        filled.message.replace(placeholder, value);
        filled.title.replace(placeholder, value);
    }
    return filled;
}

void Refusal::raise(Values values) const
{
    const Refusal filled = with(values);
    throw CustomException(filled.message, filled.title);
}
