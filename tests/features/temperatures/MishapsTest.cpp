#include "TemperaturePage.h"

#include "support/EachFault.h"
#include "support/Kills.h"

namespace
{
struct FaultyTemperatures : TemperaturePage {
    FaultyTemperatures()
    {
        begin();
        for (const char *pallet : {"31000001", "31000002"}) {
            add(pallet, "1");
            save();
        }
        told.clear();
    }

    void job() { tap("btnSendAll"); }
    void check(const Mishap &mishap)
    {
        const auto accepted = told.count(Sent);
        EXPECT_EQ(told.size(), accepted + 1) << "the failure is told once, and ends the sending";
        EXPECT_EQ(text("lblBatchAll"), QString::number(2 - accepted));
        EXPECT_EQ(Rows<PalletTemp_Header>().count(), 2 - accepted);
        tap("btnSendAll");
        EXPECT_EQ(alerts(), QList<Told>(2 - accepted, Sent));
        EXPECT_EQ(books().size(), mishap.wasStored ? 3 : 2);
        EXPECT_EQ(rowsOnDevice(), 0);
    }
};

/// Each job is a batch of one air sample and two pallets, whose temperatures are the job's number.
struct KilledTemperatures : TemperaturePage {
    KilledTemperatures()
    {
        begin();
        const QList<PalletTemp_Header> headers = Rows<PalletTemp_Header>().list();
        EXPECT_EQ(rowsOnDevice(), 4 * headers.size());
        for (const PalletTemp_Header &header : headers) {
            const auto batch = finished(BOPalletTemperature::GetBatch(header.Id)).value();
            EXPECT_EQ(std::tuple(header.PalletCount, batch.pallets.size(), batch.air.size()), std::tuple(2, 2, 1));
        }
    }

    static void stock(Packhouse &, int) { }

    void job(int number)
    {
        if (number % 2 == 0)
            catchUp();
        const QString degrees = QString::number(number);
        enter("txtAirTemperature", degrees);
        add("31000001", degrees);
        add("31000003", {}, degrees);
        save();
    }

    /// What was called sent has left the device, and nothing else has.
    bool catchUp()
    {
        int waiting = Rows<PalletTemp_Header>().count();
        if (waiting > 0)
            tap("btnSendAll");
        while (const DialogRequest *request = Dialogs::instance().current()) {
            waiting -= request->message == Sent.message;
            EXPECT_EQ(Rows<PalletTemp_Header>().count(), waiting);
            EXPECT_EQ(vm->getBatchCount(), waiting);
            alert();
        }
        return waiting == 0;
    }

    static void check(Packhouse &packhouse, const KilledJobs &jobs)
    {
        QMap<int, QSet<QByteArray>> bodies;
        for (const practice::Request &request : packhouse.requests(SetTemperature))
            bodies[request.json()["transactions"]["palletTemperatureAirTemp"][0]["airTemperature"].toInt()]
                << request.body;
        for (const QSet<QByteArray> &ofJob : std::as_const(bodies))
            EXPECT_EQ(ofJob.size(), 1) << "a repeat differs";

        QSet<int> booked;
        const auto data = packhouse.data();
        for (const practice::TemperatureBatch &batch : data->own<practice::TemperatureBook>().batches) {
            ASSERT_EQ(batch.air.size(), 1);
            const double job = batch.air.first();
            EXPECT_EQ(batch.readings,
                (QList<practice::TemperatureBatch::Reading>{
                    {"31000001", job, std::nullopt, "A", "1", "1"}, {"31000003", std::nullopt, job}}));
            booked << int(job);
        }
        EXPECT_EQ(QSet(jobs.done).subtract(booked).values(), QList<int>()) << "these are lost";
    }
};
}

TEST(TemperatureFaults, ABatchStaysUntilItsAcceptanceIsHeard)
{
    withEachFault<FaultyTemperatures>();
}

TEST(TemperatureKills, EveryBatchThatWasCalledSavedReachesTheBooksWhole)
{
    withKills<KilledTemperatures>({.faultyPaths = {SetTemperature}, .kills = 10, .jobs = 22});
}
