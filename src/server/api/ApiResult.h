/*
 * Carries an outcome as lists of messages: the error list alone decides success, and two factories
 * fill in either the value or the errors.
 */
#pragma once

#include <QStringList>

#include <initializer_list>
#include <utility>

// How the server reports on its own work.
namespace api
{
struct ApiResult {
    ApiResult() = default;
    explicit ApiResult(const QString &error)
        : Errors{error}
    {
    }
    explicit ApiResult(QStringList errors)
        : Errors(std::move(errors))
    {
    }

    bool Success() const { return Errors.isEmpty(); }

    QStringList Errors;
};

/// Warnings accompany a success and don't spoil it.
template <class T> struct ApiResultOf : ApiResult {
    static ApiResultOf success(T content, QStringList warnings = {})
    {
        ApiResultOf result;
        result.Content = std::move(content);
        result.Warnings = std::move(warnings);
        return result;
    }
    // Pass at least one error: Success() tests nothing but Errors, so an empty list here reads as
    // success with a default Content.
    static ApiResultOf failure(QStringList errors)
    {
        ApiResultOf result;
        result.Errors = std::move(errors);
        return result;
    }

    T Content{};
    QStringList Warnings;
};
}
