#pragma once

#include "database/Database.h"
#include "database/DatabaseAsync.h"
#include "database/FilterArguments.h"

#include <type_traits>

/// Some rows of one table, chosen by what they must have:
///
///     const auto site = co_await Rows<MasterdataSite>().where(&MasterdataSite::Code, code).firstAsync();
///
/// They come in the order in which they were stored, unless another is asked for. Workers use the forms without Async,
/// which throw a DatabaseException just like these.
template <class T> class Rows
{
public:
    using Is = FilterArguments::Is;

    Rows() = default;
    /// Conditions that were put together elsewhere.
    explicit Rows(FilterArguments conditions)
        : m_conditions(std::move(conditions))
    {
    }

    /// Compared as SQL does: exactly, by case, and no comparison with null holds.
    template <class Value> Rows where(Value T::*member, Is comparison, const std::type_identity_t<Value> &value) const
    {
        Rows rows = *this;
        rows.m_conditions.Add(fieldOf(member).name, value, comparison, FilterArguments::And, rows.nextAlias());
        return rows;
    }
    template <class Value> Rows where(Value T::*member, const std::type_identity_t<Value> &value) const
    {
        return where(member, Is::Equal, value);
    }
    /// Any of these values.
    template <class Value> Rows whereIn(Value T::*member, const QList<std::type_identity_t<Value>> &values) const
    {
        Rows rows = *this;
        rows.m_conditions.Add(fieldOf(member).name, values, FilterArguments::And, rows.nextAlias());
        return rows;
    }

    template <class Value> Rows orderBy(Value T::*member) const { return ordered(member, ""); }
    template <class Value> Rows orderByDescending(Value T::*member) const { return ordered(member, " DESC"); }
    /// No more than so many.
    Rows limit(int count) const
    {
        Rows rows = *this;
        rows.m_limit = count;
        return rows;
    }

    QList<T> list() const
    {
        QList<T> found;
        Database::query("SELECT * FROM " + name() + m_conditions.AsWhereText() + " ORDER BY " + m_order + "_rowid_"
                + (m_limit < 0 ? QByteArray() : " LIMIT " + QByteArray::number(m_limit)),
            m_conditions.BuildParameters(), record::fieldsOf<T>(), [&] { return &found.emplaceBack(); });
        return found;
    }
    std::optional<T> first() const
    {
        QList<T> found = limit(1).list();
        return found.isEmpty() ? std::nullopt : std::optional(std::move(found.first()));
    }
    int count() const
    {
        return Database::count(
            "SELECT COUNT(*) FROM " + name() + m_conditions.AsWhereText(), m_conditions.BuildParameters());
    }
    /// Deletes them; all rows of the table when there is no condition. Answers how many there were.
    int remove() const
    {
        return Database::execute("DELETE FROM " + name() + m_conditions.AsWhereText(), m_conditions.BuildParameters());
    }
    /// Gives one column of theirs another value.
    template <class Value> int set(Value T::*member, const std::type_identity_t<Value> &value) const
    {
        return Database::execute(
            "UPDATE " + name() + " SET " + quoted(fieldOf(member).name) + " = ?" + m_conditions.AsWhereText(),
            QList<DatabaseValue>{value} + m_conditions.BuildParameters());
    }

    QCoro::Task<QList<T>> listAsync() const
    {
        return inBackground([rows = *this] { return rows.list(); });
    }
    QCoro::Task<std::optional<T>> firstAsync() const
    {
        return inBackground([rows = *this] { return rows.first(); });
    }
    QCoro::Task<int> countAsync() const
    {
        return inBackground([rows = *this] { return rows.count(); });
    }
    QCoro::Task<int> removeAsync() const
    {
        return DatabaseAsync::write([rows = *this] { return rows.remove(); });
    }
    template <class Value> QCoro::Task<int> setAsync(Value T::*member, std::type_identity_t<Value> value) const
    {
        return DatabaseAsync::write([=, rows = *this] { return rows.set(member, value); });
    }

private:
    static QByteArray name() { return quoted(Table::of<T>().name()); }

    template <class Value> static const record::Field &fieldOf(Value T::*member)
    {
        static const T example{};
        const auto offset
            = size_t(reinterpret_cast<const char *>(&(example.*member)) - reinterpret_cast<const char *>(&example));
        return *std::ranges::find(record::fieldsOf<T>(), offset, &record::Field::offset);
    }
    template <class Value> Rows ordered(Value T::*member, const char *direction) const
    {
        Rows rows = *this;
        rows.m_order += quoted(fieldOf(member).name) + direction + ", ";
        return rows;
    }
    /// Several conditions may name one column.
    QByteArray nextAlias() const { return QByteArray::number(m_conditions.Count()); }

    FilterArguments m_conditions{Table::of<T>().name()};
    QByteArray m_order;
    int m_limit = -1;
};
