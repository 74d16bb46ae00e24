/*
 * Compares the client's way of turning downloaded JSON into a table with a bare SQLite and
 * simdjson loop over the same data, and checks what the download costs in memory and in waiting.
 * masterdata makes the JSON once, and storeByHand and download then store it in turns. After that
 * one download runs alone for the memory, and another beside simulated operator work for the
 * delays. The exit code tells whether all limits were kept.
 */
#include "benchmarks/Measure.h"
#include "database/Rows.h"
#include "database/TableReplacement.h"
#include "database/tables/LastFiveEnvelopes.h"

#include <simdjson.h>
#include <sqlite3.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QFile>
#include <QTemporaryDir>
#include <QTimer>

// The record that is written to JSON, read back and stored. storeByHand repeats its fields by
// hand, as columns, parameters and JSON keys, so a change here has to be made there too.
struct BenchmarkRow {
    TABLE(BenchmarkRow)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(int, ProduceId)
    FIELD(int, MaterialGroupId)
    FIELD(QString, MaterialGroup)
    FIELD(int, Colour)
    FIELD(QString, Comment)
};

namespace
{
constexpr int RowCount = 200'000;

QByteArray masterdata()
{
    QList<BenchmarkRow> rows(RowCount);
    for (int i = 0; i < RowCount; ++i) {
        BenchmarkRow &row = rows[i];
        row.Id = i;
        // Padded to six digits, so every code is equally long: row 42 becomes C000042.
        row.Code = QString("C%1").arg(i, 6, 10, QLatin1Char('0'));
        row.Description = QString("Description of row %1 in a list of materials").arg(i);
        row.MaterialGroup = QString("Group %1").arg(i % 13);
        row.Colour = i * 31;
        row.Comment = QString("What somebody once had to say about this material, and why it is still here: %1").arg(i);
    }
    return writeJson(rows);
}

/// What the fastest program would do: no records, no readers beside it, one long transaction.
void storeByHand(const simdjson::padded_string &json, const QString &path)
{
    sqlite3 *database = nullptr;
    sqlite3_open(path.toUtf8().constData(), &database);
    // The journal mode comes before BEGIN because SQLite can't switch to WAL inside a transaction.
    // The transaction stays open until the COMMIT after the last row.
    sqlite3_exec(database,
        "PRAGMA journal_mode = WAL; BEGIN; CREATE TABLE Rows (Id integer, Code varchar, Description varchar, "
        "ProduceId integer, MaterialGroupId integer, MaterialGroup varchar, Colour integer, Comment varchar)",
        nullptr, nullptr, nullptr);
    sqlite3_stmt *insert = nullptr;
    sqlite3_prepare_v2(database, "INSERT INTO Rows VALUES (?,?,?,?,?,?,?,?)", -1, &insert, nullptr);
    const auto bindNumber = [&](int index, simdjson::simdjson_result<simdjson::ondemand::value> value) {
        sqlite3_bind_int64(insert, index, value.get_int64().value());
    };
    const auto bindText = [&](int index, simdjson::simdjson_result<simdjson::ondemand::value> value) {
        const std::string_view text = value.get_string().value();
        // SQLITE_STATIC makes SQLite use the text where it lies, without a copy. That holds
        // because the parser keeps its unescaped strings until it starts on another document, and
        // each row is stepped before then.
        sqlite3_bind_text(insert, index, text.data(), int(text.size()), SQLITE_STATIC);
    };
    simdjson::ondemand::parser parser;
    auto document = parser.iterate(json);
    for (auto row : document.get_array()) {
        auto object = row.get_object();
        // Fields are asked for in the order in which the record lists them, which lets simdjson go
        // forward through the object without searching from its start again.
        bindNumber(1, object["id"]);
        bindText(2, object["code"]);
        bindText(3, object["description"]);
        bindNumber(4, object["produceId"]);
        bindNumber(5, object["materialGroupId"]);
        bindText(6, object["materialGroup"]);
        bindNumber(7, object["colour"]);
        bindText(8, object["comment"]);
        sqlite3_step(insert);
        // Makes the statement ready for the next row. The old bindings stay, but all eight are
        // bound anew each time.
        sqlite3_reset(insert);
    }
    // The statement has to be finalized first, or sqlite3_close would refuse to close the
    // connection.
    sqlite3_finalize(insert);
    sqlite3_exec(database, "COMMIT", nullptr, nullptr, nullptr);
    sqlite3_close(database);
}

// Rows go to the replacement one at a time as they are read, so no list of all records is built
// here. The commit comes after the last row and takes the version along.
void download(QByteArray json)
{
    TableReplacement replacement;
    readJsonRows<BenchmarkRow>(std::move(json), [&](const BenchmarkRow &row) { replacement.add(row); });
    MasterdataVersion version;
    version.Type = "Benchmark";
    replacement.commit(version);
}

/// Megabytes that the process has held at most, since the last call with `restart`.
double peakMemory(bool restart = false)
{
    if (restart) {
        QFile file("/proc/self/clear_refs");
        // Writing 5 to this file makes Linux reset the peak to what the process holds now.
        if (file.open(QIODevice::WriteOnly))
            file.write("5");
    }
    QFile file("/proc/self/status");
    (void)file.open(QIODevice::ReadOnly);
    const QByteArray status = file.readAll();
    // The kernel gives the peak in kB: "VmHWM:  204800 kB" is cut to "204800" and becomes 200.
    return status.mid(status.indexOf("VmHWM:") + 6).trimmed().split(' ').first().toDouble() / 1024;
}

struct Disturbance {
    double blocked = 0;
    double slowestSave = 0;
    double slowestRead = 0;
};

/// Saves and reads like an operator while `json` is downloaded, and watches how long each has to wait.
Disturbance workDuringDownload(const QByteArray &json)
{
    Disturbance worst;
    QElapsedTimer sinceTick;
    QTimer ticks;
    // A timer of 0 ms fires on each round of the event loop, so the gap between two ticks is how
    // long something else held the thread.
    QObject::connect(&ticks, &QTimer::timeout, [&] {
        worst.blocked = std::max(worst.blocked, double(sinceTick.nsecsElapsed()) / 1e6);
        sinceTick.start();
    });
    bool isDone = false;
    launch(nullptr, "download", [&]() -> QCoro::Task<> {
        co_await inBackground([json] { download(json); });
        isDone = true;
    });
    launch(nullptr, "work", [&]() -> QCoro::Task<> {
        // Saves and reads take turns, each timed alone, until the download has ended. Then the
        // event loop is stopped, which lets the function return its worst values.
        while (!isDone) {
            QElapsedTimer timer;
            timer.start();
            co_await DatabaseAsync::insert(LastFiveEnvelopes());
            worst.slowestSave = std::max(worst.slowestSave, double(timer.nsecsElapsed()) / 1e6);
            timer.start();
            (void)co_await Rows<BenchmarkRow>().firstAsync();
            worst.slowestRead = std::max(worst.slowestRead, double(timer.nsecsElapsed()) / 1e6);
        }
        QCoreApplication::quit();
    });
    sinceTick.start();
    ticks.start(0);
    QCoreApplication::exec();
    return worst;
}
}

int main(int argc, char **argv)
{
    const QCoreApplication application(argc, argv);
    const QTemporaryDir folder;
    const QString path = folder.filePath("client.db3");
    Database::open(path);
    // The file already exists from the open above, so these ten don't include creating it.
    const double start = best(10, [&] { Database::open(path); });

    const QByteArray json = masterdata();
    // simdjson reads a little beyond the end of its input and needs padding there. This copy is
    // made outside the measured time.
    const simdjson::padded_string padded(json.constData(), size_t(json.size()));
    double byHand = 1e9;
    double ours = 1e9;
    for (int run = 0; run < 5; ++run) {
        // A new folder for each run, since CREATE TABLE in storeByHand needs a file without that
        // table.
        const QTemporaryDir other;
        byHand = std::min(byHand, measure([&] { storeByHand(padded, other.filePath("hand.db3")); }));
        ours = std::min(ours, measure([&] { download(json); }));
    }
    // After the restart the peak equals the present use, so the difference below is what the
    // download added.
    const double before = peakMemory(true);
    download(json);
    const double memory = peakMemory() - before;
    const Disturbance worst = workDuringDownload(json);

    std::printf("%lld tables; %d rows, %.0f MB of JSON: by hand %.0f ms, ours %.0f ms\n",
        static_cast<long long>(Table::all().size()), RowCount, double(json.size()) / 1e6, byHand, ours);
    bool isFine = report("opening a file that has every table", start, "ms", 10);
    // With &= each report is made even after an earlier one has missed its limit.
    isFine &= report("masterdata from JSON to a committed table, against code by hand", ours / byHand, "", 1.5);
    isFine &= report("extra memory for that", memory, "MB", 150);
    isFine &= report("longest time without the UI thread meanwhile", worst.blocked, "ms", 16);
    isFine &= report("longest wait for somebody else's save meanwhile", worst.slowestSave, "ms", 50);
    std::printf("slowest read meanwhile %.1f ms\n", worst.slowestRead);
    return isFine ? 0 : 1;
}

#include "Database.moc"
