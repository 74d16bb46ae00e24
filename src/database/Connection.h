#pragma once

#include "database/DatabaseException.h"

#include <SQLiteCpp/Database.h>
#include <SQLiteCpp/Exception.h>

#include <QString>

/// Which file the local database is. Connections that other threads still hold to an earlier one close by themselves.
void setDatabaseFile(const QString &path);
QString databaseFile();

/// The calling thread's own connection, opened at its first use and closed when the thread ends.
SQLite::Database &connection();

/// Runs `work` and turns what SQLite complains about into a DatabaseException.
template <class Work> decltype(auto) translated(Work &&work)
{
    try {
        return work();
    } catch (const SQLite::Exception &e) {
        throw DatabaseException(e.getErrorCode(), QString::fromUtf8(e.what()));
    }
}

/// Whether another thread wants to write while this one does.
bool isAnybodyWaitingToWrite();

/// For workers that write much: brings what they have committed into the file, so that the journal beside it stays short.
void moveManyCommittedPages();

/// A write transaction of the calling thread: undone as a whole unless it is committed. One that stands inside another
/// is a part of that. Threads write in the order in which they came, so nobody is passed over while a download stores
/// its rows in many short transactions.
class Transaction
{
public:
    Transaction();
    ~Transaction();
    Transaction(const Transaction &) = delete;
    Transaction &operator=(const Transaction &) = delete;
    void commit();

private:
    void execute(const char *outermost, const char *inner);
    bool m_open = true;
};
