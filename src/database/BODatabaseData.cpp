/*
 * Works on tables that are chosen by name at run time. The mapping found for a name supplies the
 * fields, the record type and the condition for unsent rows, so no table needs code of its own
 * here. Reads run in the background, and the one change, RemoveData, goes through
 * DatabaseAsync::write.
 */
#include "database/BODatabaseData.h"

#include "database/Rows.h"
#include "database/TableReplacement.h"

namespace BODatabaseData
{
QCoro::Task<QList<TableName>> GetTableNamesAsync()
{
    return inBackground([] {
        auto names = Database::query<TableName>(
            "SELECT name, tbl_name, rootpage FROM sqlite_schema WHERE type = 'table' ORDER BY tbl_name");
        // SQLite lists some of its own tables, such as sqlite_sequence, as ordinary ones.
        names.removeIf([](const TableName &table) {
            return table.tbl_name.startsWith("sqlite") || table.tbl_name.contains(QLatin1Char(TableReplacement::Mark));
        });
        return names;
    });
}

const Table *GetTableMapping(const QString &tableName)
{
    return Table::find(tableName.toUtf8());
}

QStringList GetColumnNames(const QString &tableName)
{
    const Table *mapping = GetTableMapping(tableName);
    if (!mapping)
        throw Exception(QString("Cannot find table [%1].").arg(tableName));
    QStringList names;
    for (const record::Field &field : mapping->fields())
        names.append(QString::fromLatin1(field.name));
    return names;
}

QCoro::Task<QVariantList> GetDataAsync(const Table *mapping)
{
    return inBackground([mapping] {
        QVariantList rows;
        // For each row the callback appends an empty record of the mapping's type and hands out
        // its address to be filled. Appending may move the list's storage, so an address is good
        // only until the next row.
        Database::query("SELECT * FROM " + quoted(mapping->name()), {}, mapping->fields(),
            [&] { return rows.emplaceBack(mapping->recordType()).data(); });
        return rows;
    });
}

QCoro::Task<QString> DescribeUnsentWork(QStringList tableNames)
{
    return inBackground([tableNames] {
        QStringList lines;
        for (const QString &name : tableNames) {
            const Table *table = GetTableMapping(name);
            // No condition at all means that the table has nothing to send, while an empty one
            // means that every row counts. A table without a mapping is passed over.
            if (!table || !table->unsentRows())
                continue;
            const QByteArray condition = table->unsentRows();
            const int count = Database::count(
                "SELECT COUNT(*) FROM " + quoted(table->name()) + (condition.isEmpty() ? "" : " WHERE " + condition),
                {});
            if (count > 0)
                lines.append(QString("%1: %2").arg(name).arg(count));
        }
        return lines.join('\n');
    });
}

QCoro::Task<> RemoveData(QStringList tableNames)
{
    return DatabaseAsync::write([tableNames] {
        // One transaction keeps tables and hashes in step: with the tables emptied but the hashes
        // kept, the device would seem to have masterdata that is gone.
        Transaction transaction;
        for (const QString &name : tableNames)
            Database::execute("DELETE FROM " + quoted(name.toUtf8()), {});
        // Without a condition this clears the hash of every version, whichever tables were named.
        Rows<MasterdataVersion>().set(&MasterdataVersion::Hash, "");
        transaction.commit();
    });
}
}
