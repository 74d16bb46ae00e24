/*
 * Collects conditions and turns them into the text of a WHERE clause and the list of its values.
 * Each way of adding ends in the private Add, which settles alias and table. AsWhereText and
 * BuildParameters walk the same items in the same order, which alone ties a placeholder to its
 * value, so nothing may be added between the two calls.
 */
#include "database/FilterArguments.h"

#include "database/Table.h"

#include <algorithm>

namespace
{
const char *operatorText(FilterArguments::Is comparison)
{
    switch (comparison) {
    case FilterArguments::Is::Equal:
        return "=";
    case FilterArguments::Is::Not:
        return "<>";
    case FilterArguments::Is::Less:
        return "<";
    case FilterArguments::Is::AtMost:
        return "<=";
    case FilterArguments::Is::More:
        return ">";
    case FilterArguments::Is::AtLeast:
        return ">=";
    case FilterArguments::Is::Like:
        return "LIKE";
    }
    Q_UNREACHABLE();
}
}

void FilterArguments::Add(const QByteArray &fieldName, const DatabaseValue &value, Is comparison,
    LogicalOperatorIndex logicalOperator, const QByteArray &paramAlias, const QByteArray &tableName)
{
    Add({paramAlias, comparison, logicalOperator, tableName, fieldName, {value}, false});
}

void FilterArguments::Add(FilterValue item)
{
    // This has to come before the search for duplicates: two conditions on one column without
    // aliases share its name, and the second is dropped.
    if (item.Alias.isEmpty())
        item.Alias = item.FieldName;
    if (item.TableName.trimmed().isEmpty())
        item.TableName = TableName;
    if (std::ranges::find(m_items, item.Alias, &FilterValue::Alias) == m_items.end())
        m_items.append(std::move(item));
}

void FilterArguments::AddDateRange(const QByteArray &fieldName, DateTime fromDate, DateTime toDate)
{
    // Under the bare column name the second end would be dropped as a duplicate.
    Add(fieldName, fromDate, Is::AtLeast, And, fieldName + "From");
    Add(fieldName, toDate, Is::AtMost, And, fieldName + "To");
}

QByteArray FilterArguments::AsWhereText() const
{
    QByteArray text;
    for (const FilterValue &item : m_items) {
        // The first item's operator is ignored. Items a, Or b, And c read as a Or (b And c).
        text += text.isEmpty() ? " WHERE " : item.LogicalOperator == Or ? " Or " : " And ";
        text += quoted(item.TableName) + '.' + quoted(item.FieldName) + ' ';
        // Three values give "?,?,?," less its last comma. An empty list gives "IN ()", which
        // SQLite accepts.
        if (item.IsList)
            text += "IN (" + QByteArray("?,").repeated(item.Values.size()).chopped(item.Values.isEmpty() ? 0 : 1) + ')';
        else
            text += QByteArray(operatorText(item.Comparison)) + " ?";
    }
    return text;
}

QList<DatabaseValue> FilterArguments::BuildParameters() const
{
    QList<DatabaseValue> values;
    for (const FilterValue &item : m_items)
        values += item.Values;
    return values;
}
