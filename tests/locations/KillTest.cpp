#include "locations/BOLocationTransaction.h"
#include "packhouse/areas/ItemLocation.h"
#include "support/Kills.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"

namespace
{
constexpr int Pallets = 40;

QString palletOf(int move)
{
    return QString::number(80'000'000 + move * 7 % Pallets);
}

/// Each move goes to the column of its own number, which tells it from all others.
struct KilledMoves {
    PracticeDevice device;

    KilledMoves() { device.signIn("ben"); }

    static void stock(Packhouse &packhouse, int jobs)
    {
        const auto data = packhouse.data();
        data->addRoom({"KILL", "Long room", "HARB", {{"A", jobs}}});
        for (int i = 0; i < Pallets; ++i)
            data->addPallet({palletOf(i)});
    }

    void job(int number)
    {
        if (!std::exchange(m_isSending, true))
            launch(nullptr, "background", [] { return BOLocationTransaction::TaskAutoProcessAsync("tarsel"); });
        LocationTransaction move("tarsel");
        move.ItemNumber = palletOf(number);
        move.Room = "KILL";
        move.Row = "A";
        move.Column = number;
        move.Height = "1";
        move.DeviceName = "HH-7";
        move.LocationDateTime = move.CreatedDate = DateTime::now();
        finished(BOLocationTransaction::AddLocationTransactionAsync(move));
        launch(nullptr, "send", [pallet = move.ItemNumber] {
            return BOLocationTransaction::SendUnsentLocationTransactionForPalletAsync(pallet, false);
        });
    }

    bool catchUp()
    {
        if (!finishJobs(std::chrono::milliseconds(100)))
            return false;
        launch(nullptr, "background", [] { return BOLocationTransaction::TaskAutoProcessAsync("tarsel"); });
        return finished(BOLocationTransaction::GetLocationTransactionCountAsync()) == 0;
    }

    static void check(Packhouse &packhouse, const KilledJobs &jobs)
    {
        QHash<QString, int> last;
        QSet<int> booked;
        for (const auto moves = packhouse.data()->own<practice::LocationBook>().moves; const auto &move : moves) {
            const int number = move.place.column;
            EXPECT_FALSE(booked.contains(number)) << "move " << number << " was booked twice";
            EXPECT_LE(last[move.item], number) << "the moves of a pallet came out of order";
            booked << number;
            last[move.item] = number;
        }
        EXPECT_EQ((jobs.done - booked).values(), QList<int>()) << "these moves are lost";
    }

private:
    bool m_isSending = false;
};
}

TEST(LocationKills, NoMoveIsLostThatItsOperatorWasToldIsSaved)
{
    withKills<KilledMoves>({.faultyPaths = {"/api/v4/ItemLocation"}, .kills = 10, .jobs = 60});
}
