#include "database/Rows.h"
#include "database/tables/HarvestBinPicker.h"
#include "database/tables/LastFiveEnvelopes.h"
#include "database/tables/PalletTemp_Pallets.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

namespace
{
QList<QString> envelopes(const Rows<LastFiveEnvelopes> &rows)
{
    QList<QString> numbers;
    for (const LastFiveEnvelopes &row : rows.list())
        numbers.append(row.Envelope);
    return numbers;
}
}

TEST(Database, KeepsEveryKindOfValueAsItIs)
{
    const FreshDatabase database;
    MasterdataVersion version;
    version.Type = "Größe \"1\"; --";
    version.Hash = "";
    version.LastImported = DateTime(2024, 2, 29, 23, 59, 59, 999).addTicks(1234);
    version.LastConcurTimeStamp = QByteArray("\0\1", 2);
    version.MasterdataVersionID = 77;
    Database::insert(version);
    EXPECT_EQ(version.MasterdataVersionID, 1) << "the database counts the keys, whatever was set";
    const auto stored = Rows<MasterdataVersion>().first();
    ASSERT_TRUE(stored);
    EXPECT_EQ(*stored, version);
    EXPECT_FALSE(stored->Hash.isNull());
    EXPECT_FALSE(stored->RowVersionNumeric);

    HarvestBinPicker share(4, *Decimal::fromString("33.3"), QString());
    Database::insert(share);
    EXPECT_EQ(*Rows<HarvestBinPicker>().first(), share);
    EXPECT_TRUE(Rows<HarvestBinPicker>().first()->PackNumber.isNull());

    PalletTemp_Pallets pallet;
    pallet.InternalTemperature = 0.0;
    Database::insert(pallet);
    EXPECT_EQ(*Rows<PalletTemp_Pallets>().first(), pallet) << "no temperature isn't 0 °C";
}

TEST(Database, ChoosesRowsByWhatTheyHaveInTheOrderTheyWereStored)
{
    const FreshDatabase database;
    using Is = FilterArguments::Is;
    using Envelope = LastFiveEnvelopes;
    QList<Envelope> rows;
    for (const auto &[envelope, order, day] : std::initializer_list<std::tuple<const char *, const char *, int>>{
             {"E3", "o1", 3}, {"E1", "o1", 9}, {"E2", "O1", 1}, {"E4", nullptr, 2}}) {
        Envelope &row = rows.emplaceBack();
        row.Envelope = QString::fromLatin1(envelope);
        row.Order = QString::fromLatin1(order);
        row.Time = DateTime(2024, 1, day);
    }
    Database::insertAll(rows);
    const Rows<Envelope> all;

    EXPECT_EQ(envelopes(all), QList<QString>({"E3", "E1", "E2", "E4"}));
    EXPECT_EQ(envelopes(all.where(&Envelope::Order, "o1")), QList<QString>({"E3", "E1"}));
    EXPECT_EQ(envelopes(all.where(&Envelope::Order, Is::Not, "o1")), QList<QString>({"E2"}))
        << "null differs from nothing";
    EXPECT_EQ(envelopes(all.where(&Envelope::Order, QString())), QList<QString>());
    EXPECT_EQ(envelopes(all.whereIn(&Envelope::Envelope, {"E4", "E1"}).orderBy(&Envelope::Time)),
        QList<QString>({"E4", "E1"}));
    EXPECT_EQ(envelopes(all.whereIn(&Envelope::Envelope, {})), QList<QString>());
    const auto days = all.where(&Envelope::Time, Is::AtLeast, DateTime(2024, 1, 2))
                          .where(&Envelope::Time, Is::Less, DateTime(2024, 1, 9));
    EXPECT_EQ(envelopes(days), QList<QString>({"E3", "E4"})) << "two conditions on one column both hold";
    EXPECT_EQ(envelopes(all.orderByDescending(&Envelope::Time).limit(1)), QList<QString>({"E1"}));

    EXPECT_EQ(days.set(&Envelope::ShipName, "Aurora"), 2);
    EXPECT_EQ(all.where(&Envelope::ShipName, "Aurora").count(), 2);
    EXPECT_EQ(days.remove(), 2);
    EXPECT_EQ(all.count(), 2);

    rows = all.list();
    rows[1].Source = Envelope::Preload;
    EXPECT_EQ(Database::update(rows[1]), 1);
    EXPECT_EQ(all.list(), rows);
    EXPECT_EQ(Database::remove(rows[0]), 1);
    EXPECT_EQ(Database::update(rows[0]), 0) << "a row that is gone isn't stored again";
    EXPECT_EQ(all.count(), 1);
}

TEST(Database, StoresAllRowsOrNone)
{
    const FreshDatabase database;
    Database::execute("CREATE UNIQUE INDEX one ON LastFiveEnvelopes (Envelope)");
    QList<LastFiveEnvelopes> rows(3);
    rows[0].Envelope = rows[2].Envelope = "E1";
    EXPECT_THROW(Database::insertAll(rows), DatabaseException);
    EXPECT_EQ(Rows<LastFiveEnvelopes>().count(), 0);

    Transaction outer;
    Database::insert(rows[0]);
    EXPECT_THROW(Database::insertAll(rows), DatabaseException);
    outer.commit();
    EXPECT_EQ(Rows<LastFiveEnvelopes>().count(), 1) << "a part that fails leaves the rest of the transaction alone";
}
