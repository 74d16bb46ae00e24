#pragma once

#include <QString>

#include <stdexcept>

namespace practice
{
/// The packhouse says no, in words: status 200 with the reason as "errorMessage", and "result" false.
struct Refusal : std::runtime_error {
    using std::runtime_error::runtime_error;
};

[[noreturn]] inline void refuse(const QString &reason)
{
    throw Refusal(reason.toStdString());
}

/// What a look-up found: `Pallet &pallet = need(data.pallet(number), "Pallet does not exist");`
template <class T> T &need(T *found, const QString &reason)
{
    if (!found)
        refuse(reason);
    return *found;
}
}
