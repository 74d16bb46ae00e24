#pragma once

#include "database/DatabaseValue.h"

#include <QList>
#include <QString>

/// The conditions of a statement on one table, in the order in which they were added, and the values that belong to
/// them. They are joined from left to right without parentheses, so And binds before Or.
class FilterArguments
{
public:
    enum LogicalOperatorIndex { And, Or };
    enum class Is { Equal, Not, Less, AtMost, More, AtLeast, Like };

    struct FilterValue {
        QByteArray Alias;
        Is Comparison;
        LogicalOperatorIndex LogicalOperator;
        QByteArray TableName;
        QByteArray FieldName;
        /// One value, or those of a list.
        QList<DatabaseValue> Values;
        bool IsList;
    };

    FilterArguments() = default;
    explicit FilterArguments(QByteArray tableName)
        : TableName(std::move(tableName))
    {
    }

    /// Whose columns the conditions name, unless one names its own.
    QByteArray TableName;

    /// The first condition under an alias stays, later ones are dropped. Without one the column's name is the alias.
    void Add(const QByteArray &fieldName, const DatabaseValue &value, Is comparison = Is::Equal,
        LogicalOperatorIndex logicalOperator = And, const QByteArray &paramAlias = {},
        const QByteArray &tableName = {});
    /// Any of these values; none of them matches an empty list.
    template <class T>
    void Add(const QByteArray &fieldName, const QList<T> &values, LogicalOperatorIndex logicalOperator = And,
        const QByteArray &paramAlias = {}, const QByteArray &tableName = {})
    {
        Add({paramAlias, Is::Equal, logicalOperator, tableName, fieldName,
            QList<DatabaseValue>(values.begin(), values.end()), true});
    }
    /// Both ends belong to the range.
    void AddDateRange(const QByteArray &fieldName, DateTime fromDate, DateTime toDate);

    void Clear() { m_items.clear(); }
    int Count() const { return int(m_items.size()); }

    /// " WHERE …" with one placeholder a value, or nothing at all without conditions.
    QByteArray AsWhereText() const;
    /// The values for the placeholders, in their order.
    QList<DatabaseValue> BuildParameters() const;

private:
    void Add(FilterValue item);

    QList<FilterValue> m_items;
};
