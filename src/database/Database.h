#pragma once

#include "database/Connection.h"
#include "database/Schema.h"

#include <chrono>
#include <functional>
#include <thread>

/// The local database on the calling thread, for workers and the start-up. Pages and view models wait for DatabaseAsync
/// or for the `…Async` questions of Rows instead. Everything here throws a DatabaseException when it fails.
class Database
{
public:
    /// Opens the file, makes it if there is none, and brings it up to what this version's records need.
    static void open(const QString &path);
    /// Writes a copy that holds everything stored so far. There must be no file of this name yet.
    static void copyTo(const QString &path);

    /// By its exact name; false also when the file can't be read.
    static bool TableExists(const QString &tableName);
    /// Creates the table or adds the columns that it lacks, as the start-up does for all of them.
    template <class T> static void CreateMasterdataTable() { updateTables({&Table::of<T>()}); }
    template <class T> static void DropTable() { execute("DROP TABLE IF EXISTS " + quoted(Table::of<T>().name()), {}); }

    /// Stores a new row; a counted key is written back into it.
    template <class T> static void insert(T &row) { insert(Table::of<T>(), &row, sizeof(T), 1); }
    /// Stores all of them or none. Answers how many.
    template <class T> static int insertAll(QList<T> &rows)
    {
        return insert(Table::of<T>(), rows.data(), sizeof(T), rows.size());
    }
    /// Takes the place of the stored row with the same key, if there is one.
    template <class T> static void insertOrReplace(T &row) { insertOrReplace(Table::of<T>(), &row); }
    /// Writes every column of the stored row with this key. Answers how many rows there were: none or one.
    template <class T> static int update(const T &row) { return update(Table::of<T>(), &row); }
    template <class T> static int remove(const T &row) { return remove(Table::of<T>(), &row); }

    /// For questions that Rows can't ask. Columns fill the fields of their names in any record; the text is our own,
    /// and every value goes through a placeholder.
    template <class T, class... Values> static QList<T> query(const char *statement, const Values &...values)
    {
        QList<T> rows;
        query(QByteArray(statement), {DatabaseValue(values)...}, record::fieldsOf<T>(),
            [&] { return &rows.emplaceBack(); });
        return rows;
    }
    /// Answers how many rows were changed.
    template <class... Values> static int execute(const char *statement, const Values &...values)
    {
        return execute(QByteArray(statement), QList<DatabaseValue>{DatabaseValue(values)...});
    }

    // For a record type that is known only at run time.
    static int insert(const Table &table, void *rows, size_t rowSize, qsizetype count);
    static void insertOrReplace(const Table &table, void *row);
    static int update(const Table &table, const void *row);
    static int remove(const Table &table, const void *row);
    static void query(const QByteArray &statement, const QList<DatabaseValue> &values, const record::Fields &fields,
        const std::function<void *()> &nextRow);
    static int count(const QByteArray &statement, const QList<DatabaseValue> &values);
    static int execute(const QByteArray &statement, const QList<DatabaseValue> &values);

    /// Runs the action again when the database refuses it, after 2, 4, 8 … ms. What still fails then is thrown.
    template <class Action> static auto AttemptAndRetry(Action action, int numRetries = 10)
    {
        return attempt(action, numRetries, [](const DatabaseException &) { return true; });
    }
    static std::chrono::milliseconds retryAttemptDelay(int attemptNumber)
    {
        return std::chrono::milliseconds(1 << attemptNumber);
    }
    /// Like AttemptAndRetry, but only while somebody else holds the file.
    template <class Action> static auto whenUnlocked(Action &&action)
    {
        return attempt(action, 10, [](const DatabaseException &error) { return error.canRetry(); });
    }

private:
    template <class Action, class Worth> static auto attempt(Action &action, int numRetries, Worth isWorthIt)
    {
        for (int retry = 1;; ++retry) {
            try {
                return action();
            } catch (const DatabaseException &error) {
                if (retry > numRetries || !isWorthIt(error))
                    throw;
            }
            std::this_thread::sleep_for(retryAttemptDelay(retry));
        }
    }
};
