#pragma once

#include "database/DatabaseException.h"

#include <SQLiteCpp/Database.h>
#include <SQLiteCpp/Exception.h>
#include <SQLiteCpp/Statement.h>

#include <QString>

#include <memory>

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

/// A statement of the calling thread's connection, which keeps it for the next who needs the same: to compile a short
/// one takes longer than to run it. Not for `SELECT *`, whose columns may be others by then.
class PreparedStatement
{
public:
    explicit PreparedStatement(QByteArray text);
    ~PreparedStatement();

    SQLite::Statement &operator*() const { return *m_statement; }
    SQLite::Statement *operator->() const { return m_statement.get(); }

private:
    QByteArray m_text;
    std::unique_ptr<SQLite::Statement> m_statement;
    int m_generation;
};

/// Whether another thread wants to write while this one does.
bool isAnybodyWaitingToWrite();

/// For workers that write much: brings what they have committed into the file, so that the journal beside it stays
/// short.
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
    bool m_open = true;
};
