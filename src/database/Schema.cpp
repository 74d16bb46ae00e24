#include "database/Schema.h"

#include "database/Connection.h"
#include "database/Table.h"
#include "database/TableReplacement.h"

#include <QHash>
#include <QUuid>

namespace
{
/// The statement by which each stored table was made, by its name in small letters.
QHash<QByteArray, QByteArray> storedTables()
{
    QHash<QByteArray, QByteArray> tables;
    SQLite::Statement query(connection(), "SELECT name, sql FROM sqlite_schema WHERE type = 'table'");
    while (query.executeStep())
        tables.insert(QByteArray(query.getColumn(0).getText()).toLower(), query.getColumn(1).getText());
    return tables;
}

/// The columns of each index, behind the name of its table. What an index itself is called doesn't matter.
QByteArrayList storedIndexes()
{
    QByteArrayList indexes;
    SQLite::Statement query(connection(),
        "SELECT tbl_name || substr(sql, instr(sql, '(')) FROM sqlite_schema WHERE type = 'index' AND sql <> ''");
    while (query.executeStep())
        indexes.append(query.getColumn(0).getText());
    return indexes;
}

QByteArrayList storedColumns(const Table &table)
{
    QByteArrayList names;
    SQLite::Statement query(connection(), ("PRAGMA table_info(" + quoted(table.name()) + ')').constData());
    while (query.executeStep())
        names.append(QByteArray(query.getColumn(1).getText()).toLower());
    return names;
}

/// What it takes to bring the stored tables up to date.
QByteArrayList missingSteps(const QList<const Table *> &tables)
{
    QByteArrayList steps;
    const auto stored = storedTables();
    for (const QByteArray &name : stored.keys())
        if (name.contains(TableReplacement::Mark))
            steps.append("DROP TABLE " + quoted(name));
    for (const Table *table : tables) {
        const QByteArray name = quoted(table->name());
        const QByteArray create = "CREATE TABLE " + name + ' ' + table->declaration();
        const auto found = stored.find(table->name().toLower());
        if (found == stored.end())
            steps.append(create);
        if (found == stored.end() || *found == create)
            continue;
        const QByteArrayList columns = storedColumns(*table);
        for (const record::Field &field : table->fields())
            if (!columns.contains(field.name.toLower()))
                steps.append("ALTER TABLE " + name + " ADD COLUMN " + table->columnDeclaration(field));
    }
    const QByteArrayList indexes = storedIndexes();
    for (const Table *table : tables)
        for (const QByteArray &columns : table->indexDeclarations())
            if (!indexes.contains(table->name() + columns))
                steps.append(createIndex(table->name(), columns));
    return steps;
}
}

QByteArray createIndex(const QByteArray &table, const QByteArray &columns)
{
    // Indexes keep their names when their tables are renamed, and no two in the file may have the same.
    const QByteArray name = "Index " + QUuid::createUuid().toByteArray(QUuid::Id128);
    return "CREATE INDEX " + quoted(name) + " ON " + quoted(table) + ' ' + columns;
}

void updateTables(const QList<const Table *> &tables)
{
    const QByteArrayList steps = translated([&] { return missingSteps(tables); });
    if (steps.isEmpty())
        return;
    Transaction transaction;
    translated([&] {
        for (const QByteArray &step : steps)
            connection().exec(step.constData());
    });
    transaction.commit();
}
