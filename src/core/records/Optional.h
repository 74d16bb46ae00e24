#pragma once

#include <optional>

/// A std::optional that throws std::bad_optional_access when a missing value is used: a server that leaves out what
/// a screen counts on must end in an error message, not in a crash.
template <class T> class Optional : public std::optional<T>
{
public:
    using std::optional<T>::optional;
    Optional() = default;
    Optional(const std::optional<T> &other) // NOLINT: the two are one to every caller
        : std::optional<T>(other)
    {
    }

    T &operator*() { return this->value(); }
    const T &operator*() const { return this->value(); }
    T *operator->() { return &this->value(); }
    const T *operator->() const { return &this->value(); }

    friend bool operator==(const Optional &a, const Optional &b) { return a.base() == b.base(); }
    friend bool operator==(const Optional &a, const T &b) { return a.base() == b; }
    friend bool operator==(const Optional &a, std::nullopt_t) { return !a.has_value(); }

private:
    const std::optional<T> &base() const { return *this; }
};
