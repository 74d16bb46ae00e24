#pragma once

#include "database/DatabaseAsync.h"

#include <QVariant>

/// A table as the file's own schema lists it.
struct TableName {
    RECORD(TableName, record::ExactNames)
    /// What the operator reads.
    FIELD(QString, name)
    /// What every operation takes.
    FIELD(QString, tbl_name)
    FIELD(int, rootpage)
};

/// Looks into the tables of the local file, whatever they hold.
namespace BODatabaseData
{
/// By name; without those that SQLite keeps for itself.
QCoro::Task<QList<TableName>> GetTableNamesAsync();

/// How the table's rows are stored; null for one that an earlier version left behind.
const Table *GetTableMapping(const QString &tableName);
/// In the order of the record. Throws when the table has no mapping.
QStringList GetColumnNames(const QString &tableName);

/// Every row as a record of the mapping's type.
QCoro::Task<QVariantList> GetDataAsync(const Table *mapping);

/// What these tables hold that no server has yet, a line each; empty when they can go without loss.
QCoro::Task<QString> DescribeUnsentWork(QStringList tableNames);

/// Empties tables, and with them forgets which masterdata the device has: the next downloads bring all of it again.
QCoro::Task<> RemoveData(QStringList tableNames);
}
