#pragma once

#include <QString>

#include <initializer_list>
#include <utility>

/// How a screen words a refusal. Message and title may name values in braces, which whoever refuses fills in:
///
///     Refusal{"The Pallet {pallet} is full!", "Validation error"}.raise({{"pallet", number}});
struct Refusal {
    using Values = std::initializer_list<std::pair<const char *, QString>>;

    Refusal(QString message, QString title = {})
        : message(std::move(message))
        , title(std::move(title))
    {
    }
    Refusal(const char *message, QString title = {})
        : Refusal(QString(message), std::move(title))
    {
    }

    Refusal with(Values values) const;
    /// Throws it as a CustomException.
    [[noreturn]] void raise(Values values = {}) const;

    QString message;
    QString title;
};
