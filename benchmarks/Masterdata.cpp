/*
 * Downloads a site's locations from the practice server again and again while moves are being
 * stored, then times look-ups in tables of the same size. locations builds one large answer,
 * savesDuring runs the download next to the saves, and slowestLookUp tries each kind of query. The
 * order matters: the look-ups of location rows rely on what the last download left, while the
 * other tables are filled just before they are searched.
 */
#include "benchmarks/Measure.h"

#include "database/Rows.h"
#include "database/TableReplacement.h"
#include "device/DataFolder.h"
#include "locations/BOLocationTransaction.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/Masterdata.h"
#include "masterdata/tables/MasterdataFruitSize.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "masterdata/tables/MasterdataMarketHold.h"
#include "masterdata/tables/MasterdataVariety.h"
#include "packhouse/Packhouse.h"
#include "settings/Settings.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QTimer>

namespace
{
constexpr int RowCount = 200'000;
constexpr int RowsOfARoom = 100;

// Scatters the codes so that they don't follow the ids: 1 gives C7919 and 26 gives C5894. 7919
// shares no factor with 200,000, so no code repeats below RowCount. The product still fits an int
// at 199,999, but a much larger RowCount would overflow it.
QString code(int i)
{
    return QString("C%1").arg(i * 7919 % RowCount);
}

/// What the server answers for a site with so many rows.
practice::Reply locations()
{
    QByteArrayList rooms, rows;
    for (int i = 0; i < RowCount / RowsOfARoom; ++i)
        rooms << "{\"roomID\":" + QByteArray::number(i) + ",\"roomCode\":\"" + code(i).toLatin1()
                + "\",\"description\":\"One of many rooms\"}";
    // Row 12345 becomes R45 in room 123. Each room has the codes R0 to R99, so a row code alone
    // fits 2,000 rows. The look-ups below compute the same values.
    for (int i = 0; i < RowCount; ++i)
        rows << "{\"rowID\":" + QByteArray::number(i) + ",\"rowCode\":\"R" + QByteArray::number(i % RowsOfARoom)
                + "\",\"roomID\":" + QByteArray::number(i / RowsOfARoom)
                + ",\"useLevels\":1,\"level1\":\"L\",\"level2\":\"M\",\"level3\":\"H\",\"usePositions\":true,"
                  "\"maxPositions\":40}";
    return {200, R"({"hash":"x","locationRooms":[)" + rooms.join(',') + R"(],"locationRows":[)" + rows.join(',') + "]}",
        "application/json"};
}

// The times of the saves, and the longest gap between two turns of the event loop, all in
// milliseconds.
struct Work {
    std::vector<double> saves;
    double longestTurn = 0;
};

/// Stores one move after the other, as a very busy operator does, until `job` has ended.
Work savesDuring(Job job)
{
    Work work;
    QElapsedTimer sinceTurn;
    QTimer turns;
    // Fires on every round of the event loop, so a long gap means that the thread was held up.
    QObject::connect(&turns, &QTimer::timeout, [&] {
        work.longestTurn = std::max(work.longestTurn, double(sinceTurn.nsecsElapsed()) / 1e6);
        sinceTurn.start();
    });
    bool isDone = false;
    launch(nullptr, "job", [&]() -> QCoro::Task<> {
        co_await job();
        isDone = true;
    });
    launch(nullptr, "saves", [&]() -> QCoro::Task<> {
        // The flag is looked at only between saves, so the last save may end after the job. Then
        // the event loop is stopped and the results are returned.
        while (!isDone) {
            QElapsedTimer timer;
            timer.start();
            co_await BOLocationTransaction::AddLocationTransactionAsync(LocationTransaction("tarsel"));
            work.saves.push_back(double(timer.nsecsElapsed()) / 1e6);
        }
        QCoreApplication::quit();
    });
    sinceTurn.start();
    turns.start(0);
    QCoreApplication::exec();
    return work;
}

// Replaces a whole table by RowCount rows. Each starts as a new record, and the callback sets just
// the fields that the queries look for. Row can't be deduced from a lambda, so callers have to
// name it.
template <class Row> void fill(const std::function<void(Row &, int)> &write)
{
    TableReplacement replacement;
    for (int i = 0; i < RowCount; ++i) {
        Row row;
        write(row, i);
        replacement.add(row);
    }
    replacement.commit();
}

/// The slowest of many look-ups, which the thread's first, that prepares the file, doesn't belong to.
template <class Find> double slowest(Find find)
{
    find(0);
    std::vector<double> times;
    // Steps of 97 spread the samples over the table: the last is 1999 * 97 = 193,903, still below
    // RowCount, so no row is asked for twice.
    for (int i = 1; i < 2000; ++i)
        times.push_back(measure([&] {
            if (!find(i * 97 % RowCount))
                std::printf("row %d wasn't found\n", i);
        }));
    // The 99th percentile, so a few interruptions from outside don't decide the result.
    return percentile(times, .99);
}

double slowestLookUp()
{
    using BO = BOMasterdataMaterialGroup;
    fill<MasterdataSite>([](auto &row, int i) { row.Code = code(i); });
    fill<MasterdataMaterialGroup>([](auto &row, int i) {
        row.MaterialGroupID = i;
        row.MaterialGroupCode = code(i);
    });
    fill<MasterdataMarketHold>([](auto &row, int i) { row.Code = code(i); });
    // Two varieties share each code and differ in their produce. Row 7 gets code(3), which is
    // C23757, and produce 1, so only both conditions together find it.
    fill<MasterdataVariety>([](auto &row, int i) {
        row.VarietyCode = code(i / 2);
        row.ProduceID = i % 2;
    });
    // Thirty sizes for each material group: row 65 is size 5 of group 2.
    fill<MasterdataFruitSize>([](auto &row, int i) {
        row.FruitSizeCode = QString::number(i % 30);
        row.MaterialGroupID = i / 30;
    });
    // The slowest kind of query decides. Each callback rebuilds the key from the row's index by
    // the same formula that filled the table.
    return std::max({
        slowest([](int i) {
            return Rows<MasterdataLocationRow>()
                .where(&MasterdataLocationRow::RowCode, QString("R%1").arg(i % RowsOfARoom))
                .where(&MasterdataLocationRow::RoomID, i / RowsOfARoom)
                .first();
        }),
        slowest([](int i) {
            // Without the room, many rows match and the first one will do.
            return Rows<MasterdataLocationRow>()
                .where(&MasterdataLocationRow::RowCode, QString("R%1").arg(i % RowsOfARoom))
                .first();
        }),
        slowest([](int i) { return BO::GetSitesBySiteCode(code(i)); }),
        slowest([](int i) { return BO::GetMaterialGroupByCode(code(i)); }),
        slowest([](int i) { return BO::GetMaterialGroupById(i); }),
        slowest([](int i) { return Rows<MasterdataMarketHold>().where(&MasterdataMarketHold::Code, code(i)).first(); }),
        slowest([](int i) {
            return Rows<MasterdataVariety>()
                .where(&MasterdataVariety::VarietyCode, code(i / 2))
                .where(&MasterdataVariety::ProduceID, i % 2)
                .first();
        }),
        slowest([](int i) {
            return Rows<MasterdataFruitSize>()
                .where(&MasterdataFruitSize::FruitSizeCode, QString::number(i % 30))
                .where(&MasterdataFruitSize::MaterialGroupID, i / 30)
                .first();
        }),
    });
}
}

int main(int argc, char **argv)
{
    const QTemporaryDir folder;
    // Set before the settings and the database are used, so that the run stays in its temporary
    // folder.
    setDataFolder(folder.path());
    const QCoreApplication application(argc, argv);
    Packhouse packhouse;
    Settings::setOnSiteAPIUrl(packhouse.url().toString());
    Database::open(folder.filePath("client.db3"));

    Work worst;
    double download = 0;
    // Built once and outside the measured time, as joining so many rows would otherwise count as
    // download.
    const practice::Reply answer = locations();
    for (int run = 0; run < 5; ++run) {
        // The second and later ones also get rid of as many old rows.
        Rows<MasterdataVersion>().remove();
        // Ordered before the job starts, so that its request meets this answer.
        packhouse.order("/api/v4/MasterdataLocations", Fault::answer(answer));
        Work work;
        // Keeps the slowest of the five runs, while the saves of all runs are pooled below.
        download = std::max(
            download, measure([&] { work = savesDuring([] { return Masterdata::GetLocationsNoUIAsync("HARB"); }); }));
        worst.saves.insert(worst.saves.end(), work.saves.begin(), work.saves.end());
        worst.longestTurn = std::max(worst.longestTurn, work.longestTurn);
    }
    // The count must be exact: too few rows would mean a failed download, and too many that old
    // rows were left beside the new ones.
    if (Rows<MasterdataLocationRow>().count() != RowCount)
        return 1;

    std::printf("%d rows came down in %.0f ms, while %d moves were stored, half of them within %.1f ms\n", RowCount,
        download, int(worst.saves.size()) / 5, percentile(worst.saves, .5));
    // Percentile 1 is the very longest wait, so a single slow save is enough to miss the limit.
    bool isFine = report("Longest that a move waits meanwhile", percentile(worst.saves, 1), "ms", 50);
    isFine &= report("Longest that the screen stands still meanwhile", worst.longestTurn, "ms", 16);
    isFine &= report("A look-up in 200,000 rows (slowest kind, 99 of 100)", slowestLookUp(), "ms", 1);
    return isFine ? 0 : 1;
}
