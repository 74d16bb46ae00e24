#include "database/TableReplacement.h"
#include "database/Rows.h"
#include "database/tables/PrinterGroups.h"
#include "database/tables/QMSampleItemTransaction.h"
#include "database/tables/VZ_Coolstore.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <thread>

struct IndexedRow {
    TABLE(IndexedRow)
    FIELD(int, Number)
    FIELD(QString, Code)
    INDEXES({"Code"}, {"Number", "Code"})
};

namespace
{
QList<VZ_Coolstore> coolstores(int count, const QString &code)
{
    QList<VZ_Coolstore> rows(count);
    for (int i = 0; i < count; ++i) {
        rows[i].CoolstoreId = i;
        rows[i].CoolstoreCode = code;
    }
    return rows;
}

MasterdataVersion version(const char *hash)
{
    MasterdataVersion version;
    version.Type = "Coolstores";
    version.Hash = QString::fromLatin1(hash);
    return version;
}

int tableCount()
{
    return connection().execAndGet("SELECT COUNT(*) FROM sqlite_schema").getInt();
}
}

TEST(TableReplacement, FewOrManyRowsTakeTheOldOnesPlaceInOneStep)
{
    const FreshDatabase database;
    const int tables = tableCount();
    for (const int count : {3, 20'000, 5, 0}) {
        const auto before = Rows<VZ_Coolstore>().list();
        const auto rows = coolstores(count, QString::number(count));
        auto newVersion = version("new");
        {
            TableReplacement abandoned;
            abandoned.add(rows);
        }
        TableReplacement replacement;
        replacement.clear<VZ_Coolstore>();
        for (const VZ_Coolstore &row : rows)
            replacement.add(row);
        EXPECT_EQ(Rows<VZ_Coolstore>().list(), before);
        replacement.commit(newVersion);
        EXPECT_EQ(Rows<VZ_Coolstore>().list(), rows);
        EXPECT_EQ(Rows<MasterdataVersion>().count(), 1);
        EXPECT_EQ(tableCount(), tables) << "nothing is left over";
    }
}

TEST(TableReplacement, KeysAreNeverGivenOutTwice)
{
    const FreshDatabase database;
    for (const int count : {10, 20'000, 10}) {
        const auto last = Rows<PrinterGroups>().orderByDescending(&PrinterGroups::PrinterGroupID).first();
        TableReplacement replacement;
        replacement.add(QList<PrinterGroups>(count));
        replacement.commit();
        EXPECT_GT(Rows<PrinterGroups>().first()->PrinterGroupID, last ? last->PrinterGroupID : 0);
    }
}

TEST(TableReplacement, ReadersSeeOneStateOfAllTablesAndTheirHash)
{
    const FreshDatabase database;
    std::atomic<bool> isDone = false;
    int reads = 0;
    std::thread reader([&] {
        while (!isDone || reads == 0) {
            // One question, since each question has a state of its own.
            const auto codes = Database::query<VZ_Coolstore>(
                "SELECT (SELECT COUNT(*) FROM VZ_Coolstore) AS CoolstoreId,"
                " (SELECT COUNT(*) FROM QMSampleItemTransaction) AS SupplierCode,"
                " (SELECT MIN(CoolstoreCode) || MAX(CoolstoreCode) FROM VZ_Coolstore) AS CoolstoreCode,"
                " (SELECT Hash || Hash FROM MasterdataVersion) AS CoolstoreDescription");
            EXPECT_EQ(codes.first().CoolstoreCode, codes.first().CoolstoreDescription);
            EXPECT_EQ(codes.first().CoolstoreId, codes.first().SupplierCode.toInt() * 2);
            ++reads;
        }
    });
    for (const char *hash : {"a", "b", "c", "d"}) {
        auto newVersion = version(hash);
        TableReplacement replacement;
        replacement.add(coolstores(6000, newVersion.Hash));
        replacement.add(QList<QMSampleItemTransaction>(3000));
        replacement.commit(newVersion);
    }
    isDone = true;
    reader.join();
}

TEST(TableReplacement, RowsAreFoundByIndexWhateverTookTheirPlace)
{
    const FreshDatabase database;
    const auto plan = [](const char *condition) {
        SQLite::Statement query(connection(),
            std::string("EXPLAIN QUERY PLAN SELECT * FROM IndexedRow WHERE ") + condition + " ORDER BY rowid LIMIT 1");
        query.executeStep();
        return query.getColumn(3).getString();
    };
    // A file of a version that had no indexes yet.
    connection().exec("DROP TABLE IndexedRow; CREATE TABLE IndexedRow (Number integer, Code varchar)");
    for (const int count : {0, 3, 20'000, 20'000}) {
        Database::open(database.path);
        TableReplacement replacement;
        replacement.add(QList<IndexedRow>(count));
        replacement.commit();
        EXPECT_NE(plan("Code = 'A'").find("(Code=?)"), std::string::npos) << count;
        EXPECT_NE(plan("Code = 'A' AND Number = 1").find("(Number=? AND Code=?)"), std::string::npos) << count;
        EXPECT_EQ(
            connection().execAndGet("SELECT COUNT(*) FROM sqlite_schema WHERE tbl_name = 'IndexedRow'").getInt(), 3);
    }
}

#include "TableReplacementTest.moc"
