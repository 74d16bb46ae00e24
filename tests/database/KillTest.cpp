#include "database/MigrateDb.h"
#include "database/Rows.h"
#include "database/TableReplacement.h"
#include "database/tables/LastFiveEnvelopes.h"
#include "database/tables/PalletTemp_AirTemp.h"
#include "database/tables/VZ_Coolstore.h"
#include "support/KilledClient.h"
#include "support/Kills.h"
#include "support/Seed.h"

#include <QTemporaryDir>
#include <QThread>

#include <random>

// Kills a client in the middle of its work, again and again on the same file. Each looks first at what the one before
// has left.

namespace
{
/// What the client knows to be stored; outlives it.
struct Stored {
    std::atomic<unsigned> seed; ///< of the client's work
    std::atomic<bool> isAtWork;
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

void live(const QString &path, Stored &stored)
{
    stored.isAtWork = true;
    if (const QString text = complaint(path, stored); !text.isEmpty())
        throw Exception(text);
    std::minstd_rand random(stored.seed);
    for (;;)
        std::array{saveOne, saveOne, saveBatch, replaceTable, migrate}[random() % 5](stored);
}
}

TEST(DatabaseKills, SurvivesBeingKilledAtAnyMoment)
{
    const QTemporaryDir home;
    const QString folder = kills::folder().isEmpty() ? home.path() : kills::folder();
    const QString path = folder + "/killed.db3";
    QFile file(folder + "/notes");
    auto &stored = notesIn<Stored>(file);
    if (!kills::folder().isEmpty())
        return live(path, stored);

    const int rounds = isThorough() ? 400 : 25;
    std::minstd_rand random(printedSeed());
    for (int round = 0; round < rounds; ++round) {
        stored.seed = random();
        stored.isAtWork = false;
        const std::atomic<int> &awaited = round % 3 == 1 ? stored.envelopes : stored.hash;
        const int before = awaited;
        KilledClient client(folder);
        // On a busy machine every early kill would come before anything is stored.
        const auto isDue = [&] { return round % 3 == 0 ? bool(stored.isAtWork) : awaited != before; };
        ASSERT_TRUE(client.livesUntil(isDue)) << "The client has ended or got stuck in round " << round << ":\n"
                                              << client.lastWords();
        QThread::usleep(random() % 100'000);
        ASSERT_FALSE(client.waitForFinished(0)) << "The client has ended by itself:\n" << client.lastWords();
    }
    EXPECT_EQ(complaint(path, stored), "");
    std::printf("%d kills, %d single rows, %d downloads\n", rounds, int(stored.envelopes), int(stored.hash));
}
