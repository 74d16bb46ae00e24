/*
 * Compares saving a pallet move through the client with a single synced SQLite insert, while the
 * database already holds many location rows and moves. saves and bareInserts take turns over three
 * runs, and the medians of all their samples are divided. What counts is that ratio, so a slow
 * disk weighs on both sides.
 */
#include "benchmarks/Measure.h"
#include "device/Heap.h"
#include "locations/BOLocationTransaction.h"
#include "masterdata/tables/MasterdataLocationRow.h"

#include <QTemporaryDir>

#include <sqlite3.h>

namespace
{
constexpr int LocationCount = 200'000;
constexpr int QueuedCount = 10'000;
constexpr int SaveCount = 300;

// Inside the body the local variable hides the function's name. Both time fields get the same
// moment.
LocationTransaction move()
{
    LocationTransaction move("tarsel");
    move.ItemNumber = "10000001";
    move.Room = "C1";
    move.Row = "A";
    move.DeviceName = "HH-7";
    move.LocationDateTime = move.CreatedDate = DateTime::now();
    return move;
}

/// Milliseconds until the operator may hear that a move is saved.
std::vector<double> saves()
{
    std::vector<double> times;
    // The saves follow one another, each awaited before the next starts. Quitting ends the event
    // loop below, which is what lets the function return.
    launch(nullptr, "saves", [&]() -> QCoro::Task<> {
        for (int i = 0; i < SaveCount; ++i) {
            QElapsedTimer timer;
            timer.start();
            co_await BOLocationTransaction::AddLocationTransactionAsync(move());
            times.push_back(double(timer.nsecsElapsed()) / 1e6);
        }
        QCoreApplication::quit();
    });
    QCoreApplication::exec();
    return times;
}

/// The least that has to be done: one row, in a file of its own, that waits for the disk.
std::vector<double> bareInserts(const QString &path)
{
    sqlite3 *database = nullptr;
    sqlite3_open(path.toUtf8().constData(), &database);
    // FULL makes SQLite sync the log at every commit. As no transaction is begun, each insert is a
    // commit of its own.
    sqlite3_exec(database, "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; CREATE TABLE Moves (Text varchar)",
        nullptr, nullptr, nullptr);
    sqlite3_stmt *insert = nullptr;
    sqlite3_prepare_v2(
        database, "INSERT INTO Moves VALUES ('10000001 C1 A 1 1 ben HH-7 tarsel HARB')", -1, &insert, nullptr);
    std::vector<double> times;
    for (int i = 0; i < SaveCount; ++i)
        times.push_back(measure([&] {
            // The step inserts and commits, and the reset readies the statement for the next
            // round.
            sqlite3_step(insert);
            sqlite3_reset(insert);
        }));
    sqlite3_finalize(insert);
    sqlite3_close(database);
    return times;
}
}

int main(int argc, char **argv)
{
    growHeapInLargeSteps(); // as the client does
    const QTemporaryDir home; // settings of its own
    // Set before the application and the database are touched, so that nothing looks in the real
    // home folder first.
    qputenv("HOME", home.path().toUtf8());
    const QCoreApplication application(argc, argv);

    Database::open(home.filePath("client.db3"));
    QList<MasterdataLocationRow> rows(LocationCount);
    Database::insertAll(rows);
    QList<LocationTransaction> queued(QueuedCount, move());
    Database::insertAll(queued);
    // A round whose times are dropped, so that first-time costs stay out of the samples.
    saves();
    std::vector<double> ours;
    std::vector<double> bare;
    for (int run = 0; run < 3; ++run) { // in turns, since the disk is others' too
        const std::vector<double> times = saves();
        ours.insert(ours.end(), times.begin(), times.end());
        // Files named 0, 1 and 2, as each call creates its table afresh.
        const std::vector<double> others = bareInserts(home.filePath(QString::number(run)));
        bare.insert(bare.end(), others.begin(), others.end());
    }
    std::printf("a move is saved in %.2f ms (95 %% within %.2f ms); a bare synced insert takes %.2f ms\n",
        percentile(ours, 0.5), percentile(ours, 0.95), percentile(bare, 0.5));
    const bool isFine
        = report("a saved move against a bare synced insert", percentile(ours, 0.5) / percentile(bare, 0.5), "", 2);
    return isFine ? 0 : 1;
}
