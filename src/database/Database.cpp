/*
 * Reads and writes rows of any record type by the names, types and byte offsets that its Table or
 * field list gives, so one set of functions serves the templates of the header. Rows are stored,
 * changed and deleted inside a Transaction; within an outer one that becomes a part of it and is
 * undone with it.
 */
#include "database/Database.h"

#include "database/MigrateDb.h"
#include "database/RowWriter.h"

#include <sqlite3.h>

#include <algorithm>

void Database::open(const QString &path)
{
    // The path comes first, because connection() opens whichever file is set at that moment. WAL
    // mode stays with the file, so connections that other threads open later have it too.
    setDatabaseFile(path);
    translated([] { connection().exec("PRAGMA journal_mode = WAL"); });
    MigrateDb::UpdateSchema();
    updateTables();
}

bool Database::TableExists(const QString &tableName)
{
    try {
        // The comparison heeds case, unlike SQLite's own lookup of tables: with a table Users,
        // asking for users answers false.
        return count("SELECT COUNT(*) FROM sqlite_schema WHERE type = 'table' AND name = ?", {tableName}) > 0;
    } catch (const DatabaseException &error) {
        qWarning("%s", error.what());
        return false;
    }
}

void Database::copyTo(const QString &path)
{
    // VACUUM fails inside a transaction, so this thread must have none open.
    translated([&] {
        SQLite::Statement copy(connection(), "VACUUM INTO ?");
        copy.bind(1, path.toStdString());
        copy.exec();
    });
}

int Database::insert(const Table &table, void *rows, size_t rowSize, qsizetype count)
{
    if (count == 0)
        return 0;
    Transaction transaction;
    translated([&] {
        RowWriter writer(table, table.name());
        // Row i begins i * rowSize bytes after the first, so a single row may come with size 0.
        for (qsizetype i = 0; i < count; ++i)
            writer.writeCounted(static_cast<char *>(rows) + size_t(i) * rowSize);
    });
    transaction.commit();
    return int(count);
}

void Database::insertOrReplace(const Table &table, void *row)
{
    // A counted key of 0 means not stored yet: such a row is added and gets its key.
    if (table.countsKeys() && *static_cast<const int *>(table.key()->value(row)) == 0) {
        insert(table, row, 0, 1);
        return;
    }
    Transaction transaction;
    translated([&] { RowWriter(table, table.name(), RowWriter::Replace).write(row); });
    transaction.commit();
}

static DatabaseValue keyOf(const Table &table, const void *row)
{
    if (!table.key())
        throw DatabaseException(SQLITE_ERROR,
            QString("Rows of %1 can't be changed one by one: it has no key").arg(QLatin1StringView(table.name())));
    DatabaseValue key;
    key.assign(*table.key()->type, static_cast<const char *>(row) + table.key()->offset);
    return key;
}

int Database::update(const Table &table, const void *row)
{
    const DatabaseValue key = keyOf(table, row);
    // With a key Id of 7 and the fields Name and Notes, the text sets Name and Notes where Id
    // matches. Values are bound in the order of the placeholders, so 7 goes last.
    QByteArray columns;
    QList<DatabaseValue> values;
    for (const record::Field &field : table.fields()) {
        if (&field == table.key())
            continue;
        columns += (columns.isEmpty() ? "" : ", ") + quoted(field.name) + " = ?";
        values.emplaceBack().assign(*field.type, static_cast<const char *>(row) + field.offset);
    }
    values.append(key);
    return execute(
        "UPDATE " + quoted(table.name()) + " SET " + columns + " WHERE " + quoted(table.key()->name) + " = ?", values);
}

int Database::remove(const Table &table, const void *row)
{
    const DatabaseValue key = keyOf(table, row);
    return execute("DELETE FROM " + quoted(table.name()) + " WHERE " + quoted(table.key()->name) + " = ?", {key});
}

static void bindAll(SQLite::Statement &to, const QList<DatabaseValue> &values)
{
    // SQLite numbers placeholders from 1, the list from 0.
    for (int i = 0; i < values.size(); ++i)
        values[i].bind(to, i + 1);
}

void Database::query(const QByteArray &statement, const QList<DatabaseValue> &values, const record::Fields &fields,
    const std::function<void *()> &nextRow)
{
    translated([&] {
        SQLite::Statement query(connection(), statement.constData());
        bindAll(query, values);
        // Columns are matched once, before the first row, and without regard to case. One that has
        // no field is skipped; a field that has no column keeps what it held.
        std::vector<const record::Field *> columns;
        for (int i = 0; i < query.getColumnCount(); ++i) {
            const auto field
                = std::ranges::find_if(fields, [name = query.getColumnName(i)](const record::Field &field) {
                      return qstricmp(field.name.constData(), name) == 0;
                  });
            columns.push_back(field == fields.end() ? nullptr : &*field);
        }
        while (query.executeStep()) {
            // Good only until the next call, since a growing list may move its rows.
            const auto row = static_cast<char *>(nextRow());
            for (size_t i = 0; i < columns.size(); ++i)
                if (const record::Field *field = columns[i])
                    readColumn(query.getColumn(int(i)), *field->type, row + field->offset);
        }
    });
}

int Database::count(const QByteArray &statement, const QList<DatabaseValue> &values)
{
    return translated([&] {
        const PreparedStatement query(statement);
        bindAll(*query, values);
        // There must be a row to read; COUNT(*) gives one even for an empty table.
        query->executeStep();
        return query->getColumn(0).getInt();
    });
}

int Database::execute(const QByteArray &statement, const QList<DatabaseValue> &values)
{
    Transaction transaction;
    const int changed = translated([&] {
        const PreparedStatement query(statement);
        bindAll(*query, values);
        return query->exec();
    });
    transaction.commit();
    return changed;
}
