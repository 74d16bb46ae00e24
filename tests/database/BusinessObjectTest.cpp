#include "database/BODeviceRegistry.h"
#include "support/Eventually.h"
#include "support/Finished.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QTest>

#include <sqlite3.h>

namespace
{
DeviceRegistry entry(const char *key)
{
    return {DeviceRegistry::GridLayout, QString::fromLatin1(key), "x"};
}
}

TEST(BusinessObject, OpensChecksAndSavesOneRecord)
{
    const FreshDatabase database;
    BODeviceRegistry registry;
    EXPECT_EQ(registry.OpenRecord(0).Message, "Device Registry record does not exist.");
    EXPECT_EQ(registry.OpenRecord(5).Message, "DeviceRegistry record not found");
    EXPECT_TRUE(registry.IsNew());

    const MethodResult refusal = finished(registry.Upsert("value"));
    EXPECT_EQ(refusal.ResultType, MethodResult::Validation);
    EXPECT_EQ(refusal.ValidationMessage(), "Key must be specified0\r\nType must be specified0");
    EXPECT_EQ(Rows<DeviceRegistry>().count(), 0);

    EXPECT_TRUE(finished(registry.Upsert(DeviceRegistry::FQReporting, "a", "1")).IsOk());
    EXPECT_TRUE(finished(registry.Upsert("2")).IsOk());
    BODeviceRegistry other;
    EXPECT_TRUE(other.OpenRecord(registry.Model.DeviceRegistryId).IsOk());
    EXPECT_EQ(other.UniqueDescription(), "2_a_2");
    EXPECT_EQ(Rows<DeviceRegistry>().count(), 1) << "the second save changes the row of the first";

    Database::execute("DROP TABLE DeviceRegistry");
    const MethodResult failure = finished(registry.Upsert("3"));
    EXPECT_EQ(failure.Message, "Error saving Device Registry");
    EXPECT_TRUE(failure.InnerMessage.contains("no such table")) << failure.InnerMessage.toStdString();
}

TEST(BusinessObject, AGridKeepsTheLayoutThatTheOperatorChose)
{
    const FreshDatabase database;
    const QString grid = "orders";
    EXPECT_EQ(BODeviceRegistry().GetPreferredGridLayout(grid), GridLayoutEnum::CardLayout);
    for (const auto layout : {GridLayoutEnum::TableLayout, GridLayoutEnum::CardLayout, GridLayoutEnum::TableLayout}) {
        BODeviceRegistry registry;
        EXPECT_TRUE(finished(registry.SaveGridLayout(grid, layout)).IsOk());
        EXPECT_EQ(BODeviceRegistry().GetPreferredGridLayout(grid), layout);
    }
    EXPECT_EQ(BODeviceRegistry().GetPreferredGridLayout("bins"), GridLayoutEnum::CardLayout);
    EXPECT_EQ(Rows<DeviceRegistry>().count(), 1);
}

TEST(BusinessObject, ReplacesAndDeletesManyRowsWholeOrNotAtAll)
{
    const FreshDatabase database;
    EXPECT_TRUE(finished(BODeviceRegistry::BulkInsert(QList<DeviceRegistry>(1100, entry("old")))).IsOk());
    QList<DeviceRegistry> rows = Rows<DeviceRegistry>().list();
    QList<int> ids;
    for (const DeviceRegistry &row : rows)
        ids.append(row.DeviceRegistryId);

    Database::execute("CREATE UNIQUE INDEX one ON DeviceRegistry (Key) WHERE Key = 'new'");
    rows.fill(entry("new"));
    for (int i = 0; i < rows.size(); ++i)
        rows[i].DeviceRegistryId = ids[i];
    EXPECT_FALSE(finished(BODeviceRegistry::BulkReplace(rows)).IsOk());
    EXPECT_EQ(Rows<DeviceRegistry>().where(&DeviceRegistry::Key, "old").count(), 1100);

    EXPECT_TRUE(finished(BODeviceRegistry::DeleteRecordsByIds({})).IsOk());
    EXPECT_TRUE(finished(BODeviceRegistry::DeleteRecordsByIds(ids.first(1001))).IsOk());
    const auto items = finished(BODeviceRegistry::DoFetchListForComboControl());
    ASSERT_EQ(items.size(), 99);
    EXPECT_EQ(items.first()->getLookupKey(), ids[1001]);
    EXPECT_EQ(items.first()->getDescription(), "1_old_x");
}

TEST(Database, AMasterdataAreaHasOneVersion)
{
    const FreshDatabase database;
    MasterdataVersion version;
    version.Type = "Rework";
    version.Hash = "a";
    version = finished(DatabaseAsync::UpdateMasterdataVersion(version));
    EXPECT_EQ(version.MasterdataVersionID, 1);
    version.MasterdataVersionID = 0;
    version.Hash = "b";
    finished(DatabaseAsync::UpdateMasterdataVersionByType(version));
    const auto stored = Rows<MasterdataVersion>().list();
    ASSERT_EQ(stored.size(), 1);
    EXPECT_EQ(stored.first().Hash, "b");
    EXPECT_GT(stored.first().LastImported, DateTime(2020, 1, 1));
}

TEST(Database, SavesRunInTheOrderInWhichTheyWereAskedForAndWaitForOthers)
{
    const FreshDatabase database;
    // Another program, such as a viewer, holds the file for a moment.
    SQLite::Database other(database.path.toStdString(), SQLite::OPEN_READWRITE);
    other.exec("BEGIN IMMEDIATE");
    int saved = 0;
    for (int i = 0; i < 20; ++i)
        launch(nullptr, "save", [&, i]() -> QCoro::Task<> {
            co_await DatabaseAsync::insert(entry(QByteArray::number(i).constData()));
            ++saved;
        });
    EXPECT_FALSE(QTest::qWaitFor([&] { return saved > 0; }, 1100)) << "that is longer than one attempt waits";
    other.exec("COMMIT");
    ASSERT_TRUE(eventually([&] { return saved == 20; }));
    int next = 0;
    for (const DeviceRegistry &row : Rows<DeviceRegistry>().list())
        EXPECT_EQ(row.Key, QString::number(next++));
}

TEST(Database, RetriesWhatTheDatabaseRefusedAndNothingElse)
{
    int runs = 0;
    EXPECT_EQ(Database::AttemptAndRetry([&] {
        if (++runs < 3)
            throw DatabaseException(SQLITE_BUSY, QString());
        return runs;
    }),
        3);
    runs = 0;
    const auto refuse = [&] {
        ++runs;
        throw DatabaseException(SQLITE_CONSTRAINT, QString());
    };
    EXPECT_THROW(Database::AttemptAndRetry(refuse, 2), DatabaseException);
    EXPECT_EQ(runs, 3);
    runs = 0;
    EXPECT_THROW(Database::AttemptAndRetry([&] {
        ++runs;
        throw Exception("no room");
    }),
        Exception);
    EXPECT_EQ(runs, 1);
}
