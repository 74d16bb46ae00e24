#pragma once

#include "core/async/Async.h"
#include "database/Database.h"
#include "database/MasterdataVersion.h"
#include "device/Crashes.h"

/// The local database for pages and view models: a worker does the work, the waiter goes on with its result on the UI
/// thread. What writes runs in the order it was asked for, and is repeated while somebody else holds the file.
class DatabaseAsync
{
public:
    /// For anything else that writes: several steps, say, that belong into one Transaction.
    template <class Work> static QCoro::Task<std::invoke_result_t<Work>> write(Work work)
    {
        return inBackground([work = std::move(work)]() mutable { return Database::whenUnlocked(work); }, writer());
    }

    /// Answers the row as it is stored: with its key, if the database counts that.
    template <class T> static QCoro::Task<T> insert(T row)
    {
        return write([row] {
            T stored = row;
            Database::insert(stored);
            return stored;
        });
    }
    template <class T> static QCoro::Task<int> update(T row)
    {
        return write([row] { return Database::update(row); });
    }
    template <class T> static QCoro::Task<int> remove(T row)
    {
        return write([row] { return Database::remove(row); });
    }

    /// Stores all rows or none and answers how many. A failure is also recorded in the crash log.
    template <class T> static QCoro::Task<int> SaveMasterdataAsync(QList<T> rows)
    {
        return recorded([rows] {
            QList<T> stored = rows;
            return Database::insertAll(stored);
        });
    }
    template <class T> static QCoro::Task<int> SaveIndividualMasterdataAsync(T row)
    {
        return SaveMasterdataAsync(QList<T>{row});
    }
    /// Row by row: those before one that fails stay.
    template <class T> static QCoro::Task<> InsertOrReplace(QList<T> rows)
    {
        return recorded([rows] {
            for (T row : rows)
                Database::insertOrReplace(row);
        });
    }
    template <class T> static QCoro::Task<> InsertOrReplaceIndividual(T row) { return InsertOrReplace(QList<T>{row}); }

    /// Stores a version row by its key: a new one has 0 and gets its own.
    static QCoro::Task<MasterdataVersion> UpdateMasterdataVersion(MasterdataVersion version);
    /// Gives the area's row this hash and the present time, or adds one.
    static QCoro::Task<> UpdateMasterdataVersionByType(MasterdataVersion version);

    /// Whether something is being written or waits for its turn.
    static bool isWriting() { return writer()->activeThreadCount() > 0; }

private:
    static QThreadPool *writer();

    template <class Work> static QCoro::Task<std::invoke_result_t<Work>> recorded(Work work)
    {
        return inBackground(
            [work = std::move(work)] {
                try {
                    return Database::whenUnlocked(work);
                } catch (const DatabaseException &error) {
                    Crashes::TrackError(error);
                    throw;
                }
            },
            writer());
    }
};
