#pragma once

#include <QString>

#include <optional>

/// The rules by which `ask` tells an answer that accepts from one that refuses. The server's operations differ in that.
///
/// A rule is any function of the answer that gives the words of the refusal, or nothing when the answer accepts. Empty
/// words are a refusal too, which `ask` finds words for.
namespace Judge
{
using Refusal = std::optional<QString>;

template <class T> QString errorMessageOf(const T &answer)
{
    if constexpr (requires { answer.ErrorMessage; })
        return answer.ErrorMessage;
    else
        return {};
}

template <class T> Refusal refusedUnless(bool isAccepted, const T &answer)
{
    return isAccepted ? Refusal() : errorMessageOf(answer);
}

/// An ErrorMessage refuses; one that is empty or absent accepts. The usual rule.
inline constexpr auto ByErrorMessage
    = [](const auto &answer) { return refusedUnless(errorMessageOf(answer).isEmpty(), answer); };

/// Only an ErrorMessage that is there and empty accepts.
inline constexpr auto ByEmptyErrorMessage = [](const auto &answer) {
    return refusedUnless(answer.ErrorMessage.isEmpty() && !answer.ErrorMessage.isNull(), answer);
};

/// The flag Result alone decides.
inline constexpr auto ByResult = [](const auto &answer) { return refusedUnless(answer.Result, answer); };

/// Result must be set, and there must be no ErrorMessage.
inline constexpr auto ByBoth
    = [](const auto &answer) { return refusedUnless(answer.Result && answer.ErrorMessage.isEmpty(), answer); };

/// ByResult for a flag of another name: `Judge::byResult(&wire::GenericResponse::GenericResult)`.
template <class T> auto byResult(bool T::*flag)
{
    return [flag](const T &answer) { return refusedUnless(answer.*flag, answer); };
}

/// Whatever comes is taken: the caller looks at it.
inline constexpr auto AnyAnswer = [](const auto &) { return Refusal(); };
}
