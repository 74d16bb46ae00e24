#include "database/Connection.h"

#include <QThreadPool>

#include <sqlite3.h>

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <unordered_map>

namespace
{
constexpr int BusyWaitMs = 1000;
constexpr size_t MostKeptStatements = 64;

std::mutex fileMutex;
QString file;
std::atomic<int> fileGeneration = 0;

struct Handle {
    std::unique_ptr<SQLite::Database> database;
    /// Those that nobody uses now, by their text.
    std::unordered_map<QByteArray, std::unique_ptr<SQLite::Statement>> statements;
    int generation = 0;
};
thread_local Handle handle;
thread_local int transactionDepth = 0;

/// Lets one thread write at a time, first come, first served. SQLite alone would leave it to chance.
class WriteTurn
{
public:
    void take()
    {
        std::unique_lock lock(m_mutex);
        const unsigned mine = m_next++;
        m_changed.wait(lock, [&] { return m_current == mine; });
    }
    void pass()
    {
        {
            const std::lock_guard lock(m_mutex);
            ++m_current;
        }
        m_changed.notify_all();
    }
    bool isWantedByOthers()
    {
        const std::lock_guard lock(m_mutex);
        return m_next - m_current > 1;
    }

private:
    std::mutex m_mutex;
    std::condition_variable m_changed;
    unsigned m_next = 0;
    unsigned m_current = 0;
};
WriteTurn writeTurn;

/// In the journal, at the last commit.
std::atomic<int> committedPages = 0;

void emptyJournal()
{
    SQLite::Database &database = connection();
    database.tryExec("PRAGMA wal_checkpoint(PASSIVE)");
    // The journal begins anew only after a moment in which nothing is left in it, and others write all the time.
    writeTurn.take();
    database.tryExec("PRAGMA wal_checkpoint(PASSIVE)");
    writeTurn.pass();
}

/// SQLite keeps new pages beside the file until somebody moves them into it. Left to itself it lets the unlucky save do
/// so that is the thousandth; here a worker does, and a save waits at most for what came in meanwhile.
int moveCommittedPages(void *, sqlite3 *, const char *, int pages)
{
    static std::atomic<bool> isRunning = false;
    committedPages = pages;
    if (pages >= 1000 && !isRunning.exchange(true))
        QThreadPool::globalInstance()->start([] {
            try {
                emptyJournal();
            } catch (const DatabaseException &) {
                // The file was closed meanwhile, and closing moved them.
            }
            isRunning = false;
        });
    return SQLITE_OK;
}
}

void setDatabaseFile(const QString &path)
{
    const std::lock_guard lock(fileMutex);
    file = path;
    ++fileGeneration;
}

QString databaseFile()
{
    const std::lock_guard lock(fileMutex);
    return file;
}

SQLite::Database &connection()
{
    if (!handle.database || handle.generation != fileGeneration) {
        handle.statements.clear();
        handle.database.reset();
        handle.generation = fileGeneration;
        translated([] {
            auto database = std::make_unique<SQLite::Database>(databaseFile().toStdString(),
                SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE | SQLite::OPEN_NOMUTEX, BusyWaitMs);
            // Overwriting what is deleted would make replacing a large table ten times slower.
            database->exec(
                "PRAGMA synchronous = FULL; PRAGMA secure_delete = FAST; PRAGMA journal_size_limit = 8000000");
            sqlite3_wal_hook(database->getHandle(), &moveCommittedPages, nullptr);
            handle.database = std::move(database);
        });
    }
    return *handle.database;
}

PreparedStatement::PreparedStatement(QByteArray text)
    : m_text(std::move(text))
{
    const SQLite::Database &database = connection();
    auto kept = handle.statements.extract(m_text);
    m_statement = kept ? std::move(kept.mapped()) : std::make_unique<SQLite::Statement>(database, m_text.constData());
    m_generation = handle.generation;
}

PreparedStatement::~PreparedStatement()
{
    if (m_generation != handle.generation)
        return;
    m_statement->tryReset();
    m_statement->clearBindings();
    if (handle.statements.size() == MostKeptStatements)
        handle.statements.clear();
    handle.statements.emplace(std::move(m_text), std::move(m_statement));
}

bool isAnybodyWaitingToWrite()
{
    return writeTurn.isWantedByOthers();
}

void moveManyCommittedPages()
{
    if (committedPages >= 4000)
        emptyJournal();
}

Transaction::Transaction()
{
    SQLite::Database &database = connection();
    if (transactionDepth == 0)
        writeTurn.take();
    try {
        translated([&] { database.exec(transactionDepth == 0 ? "BEGIN IMMEDIATE" : "SAVEPOINT part"); });
    } catch (...) {
        if (transactionDepth == 0)
            writeTurn.pass();
        throw;
    }
    ++transactionDepth;
}

Transaction::~Transaction()
{
    if (!m_open)
        return;
    SQLite::Database &database = *handle.database;
    // A full disk has already undone everything: then there is nothing left to roll back.
    if (!sqlite3_get_autocommit(database.getHandle()))
        database.tryExec(transactionDepth == 1 ? "ROLLBACK" : "ROLLBACK TO part; RELEASE part");
    if (--transactionDepth == 0)
        writeTurn.pass();
}

void Transaction::commit()
{
    translated([] { handle.database->exec(transactionDepth == 1 ? "COMMIT" : "RELEASE part"); });
    m_open = false;
    if (--transactionDepth == 0)
        writeTurn.pass();
}
