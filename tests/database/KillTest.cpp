#include "database/MigrateDb.h"
#include "database/Rows.h"
#include "database/TableReplacement.h"
#include "database/tables/LastFiveEnvelopes.h"
#include "database/tables/PalletTemp_AirTemp.h"
#include "database/tables/VZ_Coolstore.h"
#include "support/Rounds.h"
#include "support/Seed.h"

#include <gtest/gtest.h>

#include <QDeadlineTimer>
#include <QTemporaryDir>

#include <random>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

// Kills a client in the middle of its work, again and again on the same file, and looks at what is left. Both run in
// processes of their own: SQLite must not be taken along into a copy of the process that uses it.

namespace
{
/// What the client knows to be stored; outlives it.
struct Stored {
    std::atomic<int> envelopes;
    std::atomic<int> hash;
};

constexpr int BatchSize = 300;
/// Enough for a table of its own while they are stored.
constexpr int CoolstoreCount = 1500;

void saveOne(Stored &stored)
{
    LastFiveEnvelopes row;
    Database::insert(row);
    stored.envelopes = row.Id;
}

void saveBatch(Stored &)
{
    QList<PalletTemp_AirTemp> rows(BatchSize);
    Database::insertAll(rows);
}

void replaceTable(Stored &stored)
{
    const int next = stored.hash + 1;
    VZ_Coolstore row;
    row.CoolstoreCode = QString::number(next);
    TableReplacement replacement;
    replacement.add(QList<VZ_Coolstore>(CoolstoreCount, row));
    MasterdataVersion version;
    version.Type = "Coolstores";
    version.Hash = row.CoolstoreCode;
    replacement.commit(version);
    stored.hash = next;
}

void migrate(Stored &)
{
    {
        Transaction old;
        for (const char *table : {"MD_Facility", "FindingAttribute", "MD_ResultSet", "TZM_Product", "Ruven_PalletType"})
            Database::execute("CREATE TABLE IF NOT EXISTS " + quoted(table) + " AS SELECT * FROM VZ_Coolstore", {});
        connection().exec("PRAGMA user_version = 0");
        old.commit();
    }
    MigrateDb::UpdateSchema();
}

void work(const QString &path, Stored &stored, unsigned seed)
{
    std::minstd_rand random(seed);
    Database::open(path);
    for (;;)
        std::array{saveOne, saveOne, saveBatch, replaceTable, migrate}[random() % 5](stored);
}

bool exists(const char *table)
{
    return connection().tableExists(table);
}

/// What is wrong with the file; empty when nothing is.
QString complaint(const QString &path, const Stored &stored)
{
    setDatabaseFile(path);
    if (connection().execAndGet("PRAGMA quick_check").getString() != "ok")
        return "the file is damaged";
    const int version = connection().execAndGet("PRAGMA user_version").getInt();
    if (exists("MD_Facility") != exists("FindingAttribute") || (version >= 1 && exists("MD_Facility"))
        || (version >= 4 && exists("MD_ResultSet")) || (version >= 5 && exists("TZM_Product"))
        || (version == 7 && !exists("Ruven_PalletType")) || (version == 8 && exists("Ruven_PalletType")))
        return QString("migration step %1 is neither whole nor absent").arg(version);

    Database::open(path);
    if (Rows<LastFiveEnvelopes>().count() < stored.envelopes)
        return "a row that was stored is gone";
    if (Rows<PalletTemp_AirTemp>().count() % BatchSize != 0)
        return "a part of a batch was stored";
    const auto coolstores = Rows<VZ_Coolstore>().list();
    const auto hash = Rows<MasterdataVersion>().first().value_or(MasterdataVersion()).Hash;
    if (hash.toInt() < stored.hash)
        return "a download that was stored is gone";
    if (coolstores.size() != (hash.isNull() ? 0 : CoolstoreCount))
        return QString("%1 rows of a download").arg(coolstores.size());
    for (const VZ_Coolstore &row : coolstores)
        if (row.CoolstoreCode != hash)
            return "rows of another download than the hash says";
    return {};
}

template <class Job> pid_t inOwnProcess(Job job)
{
    const pid_t child = fork();
    if (child == 0) {
        try {
            job();
            _exit(0);
        } catch (const std::exception &error) {
            fprintf(stderr, "%s\n", error.what());
            _exit(1);
        }
    }
    return child;
}
}

TEST(DatabaseKills, SurvivesBeingKilledAtAnyMoment)
{
    const int rounds = isThorough() ? 400 : 25;
    std::minstd_rand random(printedSeed());
    const QTemporaryDir folder;
    const QString path = folder.filePath("killed.db3");
    setDatabaseFile({});
    connection(); // closes the file of the test before, which the copies would share

    void *shared = mmap(nullptr, sizeof(Stored), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto &stored = *new (shared) Stored();

    for (int round = 0; round < rounds && !HasFailure(); ++round) {
        const unsigned workSeed = random();
        const pid_t worker = inOwnProcess([&] { work(path, stored, workSeed); });
        // On a busy machine every early kill would come before anything is stored.
        if (round % 3 != 0) {
            const std::atomic<int> &awaited = round % 3 == 1 ? stored.envelopes : stored.hash;
            const int before = awaited;
            for (const QDeadlineTimer patience(60'000); awaited == before && !patience.hasExpired();)
                usleep(1000);
            EXPECT_NE(awaited, before) << "the worker stores nothing in round " << round;
        }
        usleep(random() % 100'000);
        kill(worker, SIGKILL);
        int status = 0;
        waitpid(worker, &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status)) << "the worker ended by itself in round " << round;

        const pid_t checker = inOwnProcess([&] {
            if (const QString text = complaint(path, stored); !text.isEmpty())
                throw Exception(text);
        });
        waitpid(checker, &status, 0);
        EXPECT_EQ(status, 0) << "after round " << round;
    }
    std::printf("%d kills, %d single rows, %d downloads\n", rounds, int(stored.envelopes), int(stored.hash));
    munmap(shared, sizeof(Stored));
}
