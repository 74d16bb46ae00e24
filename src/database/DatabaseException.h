#pragma once

#include "core/errors/Exception.h"

/// What the local database refuses, in words that an operator can act on.
class DatabaseException : public Exception
{
public:
    enum Reason { Locked, Full, Damaged, Constraint, Other };

    /// `code` is SQLite's; `details` its own words.
    DatabaseException(int code, const QString &details);

    Reason reason() const { return m_reason; }
    /// Whether the same call may well succeed a little later.
    bool canRetry() const { return m_reason == Locked; }

private:
    Reason m_reason;
};
