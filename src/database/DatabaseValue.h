#pragma once

#include "core/records/Record.h"

#include <SQLiteCpp/Column.h>
#include <SQLiteCpp/Statement.h>

#include <string>
#include <variant>

/// A value on its way into a statement. Dates go as ticks, decimals as numbers, enums as theirs; an absent text or
/// optional goes as null.
class DatabaseValue
{
public:
    DatabaseValue() = default;
    template <class T>
    requires(!std::same_as<T, DatabaseValue>)
        DatabaseValue(const T &value) // NOLINT: whatever a record can hold can be asked for
    {
        assign(record::typeOf<T>, &value);
    }
    DatabaseValue(QLatin1StringView text) // NOLINT
        : m_value(std::string(text.data(), size_t(text.size())))
    {
    }

    void assign(const record::Type &type, const void *field);
    /// Must outlive the statement's run.
    void bind(SQLite::Statement &to, int index) const;

    friend bool operator==(const DatabaseValue &, const DatabaseValue &) = default;

private:
    /// Keeps the memory of the text before, which spares an allocation a field when many rows are stored.
    void assignText(QStringView text);

    std::variant<std::monostate, qint64, double, std::string, QByteArray> m_value;
};

/// Reads a column into a field of a record. Null makes it absent, or its type's default.
void readColumn(const SQLite::Column &from, const record::Type &type, void *field);
