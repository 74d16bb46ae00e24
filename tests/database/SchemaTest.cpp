#include "database/MasterdataVersion.h"
#include "database/MigrateDb.h"
#include "database/Rows.h"
#include "database/tables/LastFiveEnvelopes.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QFile>

namespace
{
/// A file that an earlier version of the client left behind.
struct OldDatabase {
    QTemporaryDir folder;
    QString path = folder.filePath("old.db3");

    explicit OldDatabase(const char *statements)
    {
        setDatabaseFile(path);
        connection().exec(statements);
    }
};

bool exists(const char *table)
{
    return connection().tableExists(table);
}

int schemaVersion()
{
    return connection().execAndGet("PRAGMA user_version").getInt();
}
}

TEST(Schema, AddsMissingColumnsAtEveryStartAndKeepsTheRows)
{
    const OldDatabase old("CREATE TABLE LastFiveEnvelopes (id integer primary key autoincrement not null, "
                          "ENVELOPE varchar, Retired varchar); INSERT INTO LastFiveEnvelopes VALUES (7, 'E7', 'x')");
    Database::open(old.path);
    Database::open(old.path);
    const auto row = Rows<LastFiveEnvelopes>().first();
    ASSERT_TRUE(row);
    EXPECT_EQ(row->Id, 7);
    EXPECT_EQ(row->Envelope, "E7");
    EXPECT_FALSE(row->Time);
    EXPECT_EQ(connection().execAndGet("SELECT Retired FROM LastFiveEnvelopes").getString(), "x");
    LastFiveEnvelopes next;
    next.Order = "O8";
    Database::insert(next);
    EXPECT_EQ(next.Id, 8);
}

TEST(Schema, ATableCanBeDroppedAndCreatedAlone)
{
    const FreshDatabase database;
    const QString name = "LastFiveEnvelopes";
    EXPECT_TRUE(Database::TableExists(name));
    Database::DropTable<LastFiveEnvelopes>();
    Database::DropTable<LastFiveEnvelopes>();
    EXPECT_FALSE(Database::TableExists(name));
    Database::CreateMasterdataTable<LastFiveEnvelopes>();
    EXPECT_EQ(Rows<LastFiveEnvelopes>().count(), 0);
}

TEST(Schema, MigratesFromWhereTheFileStands)
{
    const char *oldTables = "CREATE TABLE MD_Facility (a); CREATE TABLE AppUser (a); CREATE TABLE Ruven_PalletType (a);"
                            "CREATE TABLE Unknown (a)";
    for (const auto &[version, facility, user, palletType] : std::initializer_list<std::tuple<int, bool, bool, bool>>{
             {0, false, false, false}, {4, true, false, false}, {7, true, true, false}, {10, true, true, true}}) {
        const OldDatabase old(oldTables);
        connection().exec("PRAGMA user_version = " + std::to_string(version));
        MigrateDb::UpdateSchema();
        EXPECT_EQ(schemaVersion(), std::max(version, 9));
        EXPECT_EQ(exists("MD_Facility"), facility) << version;
        EXPECT_EQ(exists("AppUser"), user) << version;
        EXPECT_EQ(exists("Ruven_PalletType"), palletType) << version;
        EXPECT_TRUE(exists("Unknown"));
    }
}

TEST(Schema, ListsThatOtherAreasHadEmptiedAreDownloadedAgain)
{
    const OldDatabase old("PRAGMA user_version = 8; CREATE TABLE MasterdataVersion (MasterdataVersionID integer "
                          "primary key autoincrement not null, Type varchar, Hash varchar);"
                          "INSERT INTO MasterdataVersion VALUES (1, 'PrintOnline', 'a'), (2, 'Locations', 'b')");
    Database::open(old.path);
    EXPECT_EQ(Rows<MasterdataVersion>().list()[0].Hash, "");
    EXPECT_EQ(Rows<MasterdataVersion>().list()[1].Hash, "b");
}

TEST(Schema, AStepThatFailsIsUndoneAndTheNextStartGoesOnThere)
{
    // A view can't be dropped as a table, which stops step 6 after it has dropped AppUser.
    const OldDatabase old("PRAGMA user_version = 5; CREATE TABLE AppUser (a); CREATE VIEW TZM_Product AS SELECT 1");
    EXPECT_THROW(Database::open(old.path), DatabaseException);
    EXPECT_EQ(schemaVersion(), 5);
    EXPECT_TRUE(exists("AppUser"));
    connection().exec("DROP VIEW TZM_Product");
    Database::open(old.path);
    EXPECT_EQ(schemaVersion(), 9);
}

TEST(Schema, ADamagedFileIsReportedAndLeftAsItIs)
{
    QTemporaryDir folder;
    const QString path = folder.filePath("damaged.db3");
    const QByteArray content = QByteArray("unsent work").repeated(1000);
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::ReadWrite));
    file.write(content);
    file.flush();
    try {
        Database::open(path);
        ADD_FAILURE() << "opened";
    } catch (const DatabaseException &error) {
        EXPECT_EQ(error.reason(), DatabaseException::Damaged);
        EXPECT_TRUE(error.message().contains("damaged")) << error.what();
    }
    file.seek(0);
    EXPECT_EQ(file.readAll(), content);
}

TEST(Schema, AFullDiskIsReportedAndLosesNothing)
{
    const FreshDatabase database;
    LastFiveEnvelopes first;
    Database::insert(first);
    connection().exec("PRAGMA max_page_count = " + connection().execAndGet("PRAGMA page_count").getString());
    QList<LastFiveEnvelopes> many(500);
    many.fill(LastFiveEnvelopes());
    many[0].Envelope = QString(5000, 'x');
    try {
        Transaction transaction;
        Database::insertAll(many);
        transaction.commit();
        ADD_FAILURE() << "stored";
    } catch (const DatabaseException &error) {
        EXPECT_EQ(error.reason(), DatabaseException::Full) << error.what();
    }
    EXPECT_EQ(Rows<LastFiveEnvelopes>().count(), 1);
    connection().exec("PRAGMA max_page_count = 1000000");
    EXPECT_EQ(Database::insertAll(many), 500) << "saving goes on once there is room";
}
