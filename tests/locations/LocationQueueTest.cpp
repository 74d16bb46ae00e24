#include "core/dialogs/Dialogs.h"
#include "core/pages/Messages.h"
#include "database/BODatabaseData.h"
#include "locations/BOLocationTransaction.h"
#include "locations/LocationMoves.h"
#include "locations/LocationSender.h"
#include "locations/QueueCounters.h"
#include "packhouse/areas/ItemLocation.h"
#include "server/BOTaskAutoProcess.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"
#include "support/RevokedTokens.h"
#include "support/SecondDevice.h"

#include <QScopeGuard>
#include <QSet>

#include <atomic>

namespace
{
const QString itemLocation = "/api/v4/ItemLocation";

}

class LocationQueue : public testing::Test
{
protected:
    using BO = BOLocationTransaction;

    LocationQueue() { device.signIn("ben"); }
    ~LocationQueue() override
    {
        finishJobs(std::chrono::seconds(30));
        BO::AnswerTimeout = std::chrono::minutes(1);
    }

    /// Records a move; the column tells moves apart.
    LocationTransaction move(const QString &pallet, int column, const QString &room = "C1")
    {
        LocationTransaction move("tarsel");
        move.ItemNumber = pallet;
        move.Room = room;
        move.Row = "A";
        move.Column = column;
        move.Height = "1";
        move.LocationDateTime = move.CreatedDate = DateTime::now();
        return finished(BO::AddLocationTransactionAsync(move));
    }
    /// "10000001:3" for each move that the packhouse took, in its order.
    QStringList taken()
    {
        QStringList all;
        for (const auto &move : device.packhouse.data()->own<practice::LocationBook>().moves)
            all << move.item + ':' + QString::number(move.place.column);
        return all;
    }
    void tick() { finished(BO::TaskAutoProcessAsync("tarsel")); }
    /// Does this while the server hasn't answered for the first move yet.
    void tickAnd(const std::function<void()> &meanwhile)
    {
        std::atomic_bool mayAnswer = false;
        device.packhouse.served = [&](const practice::Request &, int) { mayAnswer.wait(false); };
        auto run = BO::TaskAutoProcessAsync("tarsel");
        {
            const QScopeGuard letAnswer([&] {
                mayAnswer = true;
                mayAnswer.notify_all();
            });
            EXPECT_TRUE(eventually([&] { return !device.packhouse.requests(itemLocation).isEmpty(); }));
            meanwhile();
        }
        finished(std::move(run));
        device.packhouse.served = {};
    }
    QList<LocationTransaction> queue() { return BO::GetLocationTransaction(); }

    PracticeDevice device;
    const QString one = "10000001";
    const QString two = "10000002";
    const QString three = "10000003";
};

TEST_F(LocationQueue, EachMoveWaitsForTheDisk)
{
    // 2 is FULL: a killed client loses nothing without it, but a device whose battery falls out does.
    EXPECT_EQ(finished(DatabaseAsync::write([] { return connection().execAndGet("PRAGMA synchronous").getInt(); })), 2);
}

TEST_F(LocationQueue, KeepsTheLatestMovesToLookAt)
{
    Settings::setMaxLocationHistory(3);
    for (int column = 1; column <= 5; ++column)
        move(one, column);
    const auto latest = BO::GetLocationTransactionHistory();
    ASSERT_EQ(latest.size(), 3);
    EXPECT_EQ(latest.first().Column, 5);
    EXPECT_EQ(latest.last().Column, 3);
    EXPECT_EQ(latest.first().LocationTransactionId, queue().last().LocationTransactionId);

    Settings::setMaxLocationHistory(0);
    move(one, 6);
    EXPECT_EQ(BO::GetLocationTransactionHistory().size(), 3) << "what is there stays until it is cleared";
    EXPECT_EQ(queue().size(), 6);
}

TEST_F(LocationQueue, FullDiskRefusesTheMoveAndKeepsTheOthers)
{
    move(one, 1);
    const auto limit = [](const char *pages) {
        finished(DatabaseAsync::write([=] { connection().exec(std::string("PRAGMA max_page_count = ") + pages); }));
    };
    limit("1"); // SQLite takes the size that the file has
    QString refusal;
    int stored = 1;
    while (refusal.isNull() && stored < 2000) {
        try {
            move(one, ++stored);
        } catch (const DatabaseException &error) {
            EXPECT_EQ(error.reason(), DatabaseException::Full);
            refusal = error.message();
        }
    }
    EXPECT_FALSE(refusal.isEmpty());
    EXPECT_EQ(queue().size(), stored - 1);
    limit("1000000");
    move(one, stored);
    EXPECT_EQ(queue().size(), stored);
}

TEST_F(LocationQueue, SendsInBatchesByItselfOnceTheNetworkIsBack)
{
    Settings::setTaskTimerBatchGroup(2);
    QStringList told;
    QObject page;
    for (const char *name : {"LocTransStartSending", "LocTransSent", "LocTransEndSending"})
        Messages::subscribe(&page, QString::fromLatin1(name),
            [&told, name](const QVariant &) { told << QString::fromLatin1(name).mid(8); });
    DeviceState::instance().setReported(DeviceState::None);
    for (const QString &pallet : {one, two, three})
        move(pallet, 2);
    finished(BOTaskAutoProcess::ProcessBatchedTransactionsAsync());
    EXPECT_EQ(queue().size(), 3);
    EXPECT_TRUE(told.isEmpty());

    DeviceState::instance().setReported(DeviceState::Internet);
    finished(BOTaskAutoProcess::ProcessBatchedTransactionsAsync());
    EXPECT_TRUE(queue().isEmpty());
    EXPECT_EQ(taken(), QStringList({one + ":2", two + ":2", three + ":2"}));
    EXPECT_EQ(device.packhouse.requests(itemLocation).size(), 2);
    EXPECT_EQ(told, QStringList({"StartSending", "Sent", "EndSending"}));
}

TEST_F(LocationQueue, RefusedMoveKeepsTheServersWordsAndHoldsUpNobody)
{
    move(one, 1, "C9");
    move(two, 2);
    tick();
    EXPECT_EQ(taken(), QStringList(two + ":2"));
    ASSERT_EQ(queue().size(), 1);
    EXPECT_EQ(queue().first().ProcessingError, "There is no place C9-A-1-1");
    EXPECT_EQ(queue().first().RetryAttempts, 1);
    EXPECT_EQ(BO::GetLocationTransactionErrorCount("tarsel"), 1);
    EXPECT_EQ(BO::GetLocationTransactionErrorCount("Tarsel"), 0);

    const Notice *notice = Dialogs::instance().notice();
    ASSERT_TRUE(notice);
    EXPECT_EQ(notice->message, "The location of " + one + " was refused. There is no place C9-A-1-1");
    Dialogs::instance().dismissNotices();
    tick();
    EXPECT_FALSE(Dialogs::instance().notice()) << "its operator knows";

    Settings::setTaskTimerMaxRetries(1);
    device.packhouse.data()->addRoom({"C9"});
    tick();
    EXPECT_EQ(queue().size(), 1) << "refused too often for the background";
    finished(BO::SendAllUnsentLocationTransactionsAsync());
    EXPECT_TRUE(queue().isEmpty());
}

TEST_F(LocationQueue, ItemNeverReturnsToAPlaceThatItHasLeft)
{
    move(one, 1, "C9");
    tick();
    device.packhouse.data()->addRoom({"C9"});
    move(one, 2);
    finished(BO::SendUnsentLocationTransactionForPalletAsync(one, true));
    finished(BO::SendAllUnsentLocationTransactionsAsync());
    EXPECT_EQ(taken(), QStringList(one + ":2"));
    const auto settled = finished(BO::GetLocationTransactionByStatusAsync(true));
    ASSERT_EQ(settled.size(), 1);
    EXPECT_EQ(settled.first().ProcessingError, "There is no place C9-A-1-1\r\nA later location of this item was sent.");
}

TEST_F(LocationQueue, RefusedMoveDoesNotFollowALaterOneWhoseAnswerWasLost)
{
    using practice::Fault;
    move(one, 1, "C9");
    tick();
    move(one, 2);
    device.packhouse.order(itemLocation, Fault::storedThenHangUp());
    finished(BO::SendUnsentLocationTransactionForPalletAsync(one, false));
    device.packhouse.data()->addRoom({"C9"});
    finished(BO::SendAllUnsentLocationTransactionsAsync());
    EXPECT_EQ(taken(), QStringList(one + ":2"));

    // Both were made without a network, so that they are due together; no answer gets through.
    move(two, 1, "C8");
    move(two, 2);
    for (int i = 0; i < 3; ++i)
        device.packhouse.order(itemLocation, Fault::storedThenHangUp());
    tick();
    device.packhouse.data()->addRoom({"C8"});
    for (int i = 0; i < 3; ++i)
        tick();
    EXPECT_EQ(taken().mid(1), QStringList({two + ":1", two + ":2"}));
}

TEST_F(LocationQueue, APalletStaysWhereAnotherDriverHasPutItSince)
{
    const auto standsAt
        = [this](const QString &pallet) { return device.packhouse.data()->pallet(pallet)->place.inWords(); };
    move(one, 1); // out of reach
    move(two, 1, "C9");
    SecondDevice(device.packhouse).locate(one, {"C1", "A", 2, "1"}, QDateTime::currentDateTime().addSecs(1));
    tick();
    EXPECT_EQ(standsAt(one), QString("C1-A-2-1"));
    EXPECT_EQ(taken(), QStringList({one + ":2", one + ":1"}));

    device.packhouse.data()->addRoom({"C9"});
    SecondDevice(device.packhouse).locate(two, {"C1", "A", 3, "1"}, QDateTime::currentDateTime().addSecs(1));
    Dialogs::instance().dismissNotices();
    tick();
    EXPECT_EQ(standsAt(two), QString("C1-A-3-1")) << "this one was told as refused";
    ASSERT_TRUE(Dialogs::instance().notice());
    EXPECT_TRUE(Dialogs::instance().notice()->message.startsWith(
        "The location of " + two + " wasn't sent again. It has stood at C1-A-3-1 since "));
    EXPECT_EQ(BO::GetLocationTransactionErrorCount(), 0);

    move(three, 4, "C8");
    tick();
    device.packhouse.data()->addRoom({"C8"});
    SecondDevice(device.packhouse).locate(three, {"C1", "A", 5, "1"});
    device.packhouse.order("/api/v4/Enquiry", practice::Fault::answer(500));
    tick();
    EXPECT_EQ(taken().last(), three + ":4") << "a look without an answer stops nothing";
}

TEST_F(LocationQueue, SupersededMoveNeitherWaitsNorIsUnsentWork)
{
    move(one, 1, "C9");
    tick();
    EXPECT_FALSE(finished(BODatabaseData::DescribeUnsentWork({"LocationTransaction"})).isEmpty());
    move(one, 2);
    tick();
    EXPECT_EQ(queue().size(), 1);
    EXPECT_EQ(BO::GetLocationTransactionCount(), 0);
    EXPECT_EQ(BO::GetLocationTransactionErrorCount(), 0);
    EXPECT_TRUE(finished(BODatabaseData::DescribeUnsentWork({"LocationTransaction"})).isEmpty());
}

TEST_F(LocationQueue, MovesThatKeepFailingShowAsErrorsAndBlockNobody)
{
    using practice::Fault;
    Settings::setTaskTimerBatchGroup(1); // a run ends after six failures in a row
    for (const Fault &fault : {Fault::answer(500), Fault::answer(404),
             Fault::answer(practice::Json::object({{"result", false}, {"errorMessage", "No"}}))}) {
        finished(BO::RemoveAllLocationTransactionAsync());
        device.packhouse.data()->own<practice::LocationBook>().moves.clear();
        for (int i = 0; i < 6; ++i) {
            move(QString::number(90'000'000 + i), 1);
            device.packhouse.order(itemLocation, fault);
        }
        move(one, 1);
        tick();
        EXPECT_EQ(BO::GetLocationTransactionErrorCount(), 6);
        device.packhouse.order(itemLocation, {});
        for (int i = 0; i < 6; ++i)
            device.packhouse.order(itemLocation, fault);
        tick();
        EXPECT_EQ(taken(), QStringList(one + ":1"));
    }
}

TEST_F(LocationQueue, MoveThatKeepsFailingGivesWayToALaterOneOfItsItem)
{
    move(one, 1);
    move(one, 2);
    for (int i = 0; i < LocationSender::Patience; ++i) {
        device.packhouse.order(itemLocation, practice::Fault::answer(500));
        tick();
    }
    EXPECT_EQ(taken(), QStringList());
    tick();
    tick();
    EXPECT_EQ(taken(), QStringList(one + ":2"));
}

TEST_F(LocationQueue, RevokedTokensLeadToANewSignInOrThePrompt)
{
    const auto signIns = [&] { return device.packhouse.requests("/api/v4/Login").size(); };
    const auto before = signIns();
    move(one, 1);
    revokeTokens(device.packhouse);
    tick();
    EXPECT_EQ(taken(), QStringList(one + ":1"));
    EXPECT_EQ(signIns() - before, 1);

    move(two, 1);
    device.packhouse.data()->user("ben")->password = "blueberry";
    revokeTokens(device.packhouse);
    for (const bool answers : {false, true}) {
        auto run = BO::TaskAutoProcessAsync("tarsel");
        ASSERT_TRUE(eventually([] { return Dialogs::instance().current() != nullptr; }));
        answers ? Dialogs::instance().current()->confirm("blueberry") : Dialogs::instance().current()->cancel();
        finished(std::move(run));
        EXPECT_FALSE(Dialogs::instance().current());
        EXPECT_EQ(BO::GetLocationTransactionErrorCount(), 0);
        EXPECT_EQ(taken().size(), 1 + answers);
    }
    EXPECT_EQ(signIns() - before, 3) << "the old password is tried once";
}

TEST_F(LocationQueue, CountersFollowTheQueue)
{
    LocationTransaction foreign("radidar");
    finished(BO::AddLocationTransactionAsync(foreign));
    QueueCounters all;
    QueueCounters ours;
    ours.setIsCurrentBackEndOnly(true);
    const auto shows = [](const QueueCounters &counters, int waiting, int failed) {
        return eventually(
            [&] { return counters.getLocTransCount() == waiting && counters.getLocTransErrCount() == failed; });
    };
    EXPECT_TRUE(shows(all, 1, 0));
    finished(LocationMoves::store(LocationMoves::of(one, {"C1", "A", 1, "1"})));
    EXPECT_TRUE(shows(all, 2, 0));
    EXPECT_TRUE(shows(ours, 1, 0));

    device.packhouse.order(itemLocation, practice::Fault::answer(500));
    finished(LocationMoves::send(one));
    EXPECT_TRUE(shows(ours, 1, 1)) << "also after a send that failed";

    auto run = BO::TaskAutoProcessAsync("tarsel");
    EXPECT_TRUE(ours.getIsVisibleWhenSending());
    finished(std::move(run));
    EXPECT_FALSE(ours.getIsVisibleWhenSending());
    EXPECT_TRUE(shows(ours, 0, 0));
}

TEST_F(LocationQueue, MoveNamesItsOperatorAndNeverLacksItemOrRoom)
{
    Settings::setStickyInternalSite("HILL");
    MasterdataLocationRoom room;
    room.RoomID = 1;
    room.RoomCode = "H1";
    MasterdataLocationRow row;
    row.RowID = 11;
    row.RowCode = "A";
    EXPECT_FALSE(failure(LocationMoves::save(LocationMoves::of("", ItemPlace::of(room)))).isEmpty());
    EXPECT_FALSE(failure(LocationMoves::save(LocationMoves::of(one, {}))).isEmpty());
    finished(LocationMoves::save(LocationMoves::of(one, ItemPlace::of(room, row, 4, "2"), 7)));
    finishJobs(std::chrono::seconds(30));
    EXPECT_EQ(taken(), QStringList(one + ":4"));
    const auto requests = device.packhouse.requests(itemLocation);
    ASSERT_EQ(requests.size(), 1);
    const QJsonValue sent = requests.first().json()["items"][0];
    EXPECT_EQ(sent["locationRowID"].toInt(), 11);
    EXPECT_EQ(sent["materialGroupID"].toInt(), 7);
    EXPECT_EQ(sent["appUserID"].toInt(), Settings::CurrentUser().Id);
    EXPECT_EQ(sent["siteCode"].toString(), QString("HILL"));
}

TEST_F(LocationQueue, NoMoveIsOlderThanTheOneBeforeItNorOfTheFuture)
{
    for (const int minutes : {0, -5, 5, 0}) { // as jobs that have waited, or a clock that is set back
        LocationTransaction move = LocationMoves::of(one, {"C1", "A", 1, "1"});
        move.LocationDateTime = move.LocationDateTime.addMinutes(minutes);
        finished(LocationMoves::store(move));
    }
    const QList<LocationTransaction> moves = queue();
    EXPECT_EQ(moves.size(), 4);
    EXPECT_TRUE(std::ranges::is_sorted(moves, {}, &LocationTransaction::LocationDateTime));
    EXPECT_LE(moves.last().LocationDateTime, DateTime::now());
}

TEST_F(LocationQueue, ServerFailureIsNoRefusalAndOrderHolds)
{
    using practice::Fault;
    // The batch fails, then its first move alone; what was made later with that pallet has to wait, others needn't.
    const std::pair<Fault, const char *> faults[] = {
        {Fault::answer(500, "Out of memory"), "Out of memory"},
        {Fault::answer(503), "service is not available"},
        {Fault::answer(200, "<html>Sign in to the guest network</html>"), "deserialize"},
        {Fault::answer(practice::Json::object({{"result", false}, {"errorMessage", "Closed for stocktaking"}})),
            "Closed for stocktaking"},
        {Fault::cutShort(), nullptr},
        {Fault::storedThenHangUp(), nullptr},
    };
    int column = 1;
    for (const auto &[fault, words] : faults) {
        SCOPED_TRACE(column);
        device.packhouse.data()->own<practice::LocationBook>().moves.clear();
        move(one, column);
        move(two, column);
        move(one, column + 1);
        device.packhouse.order(itemLocation, fault);
        device.packhouse.order(itemLocation, fault);
        tick();
        ASSERT_EQ(queue().size(), 2);
        EXPECT_FALSE(queue().first().IsRefused);
        EXPECT_EQ(queue().first().ProcessingError.isNull(), !words);
        if (words)
            EXPECT_TRUE(queue().first().ProcessingError.contains(QLatin1StringView(words)))
                << queue().first().ProcessingError.toStdString();
        tick();
        EXPECT_TRUE(queue().isEmpty());
        QStringList ofOne = taken();
        ofOne.removeAll(two + ":" + QString::number(column));
        EXPECT_EQ(ofOne, QStringList({one + ":" + QString::number(column), one + ":" + QString::number(column + 1)}));
        EXPECT_EQ(taken().size(), 3);
        column += 1;
    }
}

TEST_F(LocationQueue, ServerThatFailsIsNotAskedForEachMove)
{
    Settings::setTaskTimerBatchGroup(2);
    for (int column = 1; column <= 10; ++column)
        for (const QString &pallet : {one, two, three})
            move(pallet, column);
    for (int i = 0; i < 100; ++i)
        device.packhouse.order(itemLocation, practice::Fault::answer(503));
    tick();
    EXPECT_LE(device.packhouse.requests(itemLocation).size(), 9);
    EXPECT_EQ(queue().size(), 30);
    EXPECT_EQ(BO::GetLocationTransactionErrorCount(), 0) << "an outage uses up no move's attempts";
}

TEST_F(LocationQueue, AnswerForADeletedMoveDoesNotTakeTheNextOneAlong)
{
    move(one, 1);
    tickAnd([&] {
        finished(BO::RemoveAllLocationTransactionAsync());
        move(two, 2);
    });
    ASSERT_EQ(queue().size(), 1);
    EXPECT_EQ(queue().first().ItemNumber, two);
}

TEST_F(LocationQueue, OneRunAtATimeAndNoMoveForgotten)
{
    move(one, 1);
    tickAnd([&] {
        move(two, 2);
        finished(BO::SendUnsentLocationTransactionForPalletAsync(two, true));
        EXPECT_EQ(device.packhouse.requests(itemLocation).size(), 1);
    });
    EXPECT_TRUE(queue().isEmpty());
    EXPECT_EQ(taken(), QStringList({one + ":1", two + ":2"}));
}

TEST_F(LocationQueue, NoMoveGoesToTheSystemThatIsChosenMeanwhile)
{
    Settings::setTaskTimerBatchGroup(1);
    move(one, 1);
    move(two, 2);
    tickAnd([] { Settings::setBackendType("International"); });
    EXPECT_EQ(taken(), QStringList(one + ":1"));
    Settings::setBackendType("Tarsel");
    tick();
    EXPECT_EQ(taken(), QStringList({one + ":1", two + ":2"}));
}

TEST_F(LocationQueue, AMoveGoesOnlyToTheSiteWhereItWasMade)
{
    Settings::setSiteCode("HILL");
    move(one, 1);
    Settings::setSiteCode("HARB");
    move(one, 2);
    finished(BO::SendAllUnsentLocationTransactionsAsync());
    EXPECT_EQ(taken(), QStringList(one + ":2"));
    ASSERT_EQ(queue().size(), 1);
    EXPECT_EQ(queue().first().WaitsFor(), "Tarsel HILL");
    EXPECT_FALSE(queue().first().SuccessfullyProcessed) << "no later move has gone to that site";

    move(two, 1);
    move(three, 1);
    Settings::setTaskTimerBatchGroup(1);
    device.packhouse.forgetRequests();
    tickAnd([] { Settings::setSiteCode("HILL"); });
    tick();
    QStringList sites;
    for (const practice::Request &request : device.packhouse.requests(itemLocation))
        sites << request.headers["site"] + ' ' + request.json()["items"][0]["itemNumber"].toString();
    EXPECT_EQ(sites, QStringList({"HARB " + two, "HILL " + one}));
    ASSERT_EQ(queue().size(), 1);
    EXPECT_EQ(queue().first().ItemNumber, three);
}

TEST_F(LocationQueue, AMoveThatAnEarlierVersionHasLeftIsSent)
{
    move(one, 1);
    Database::execute("UPDATE LocationTransaction SET System = NULL");
    tick();
    EXPECT_EQ(taken(), QStringList(one + ":1"));
}

TEST_F(LocationQueue, WaitsOnlySoLongForAnAnswer)
{
    BO::AnswerTimeout = std::chrono::milliseconds(50);
    move(one, 1);
    device.packhouse.spoil([](const practice::Request &) { return practice::Fault::storedThenSilence(); });
    EXPECT_TRUE(failure(BO::SendUnsentLocationTransactionForPalletAsync(one, true))
                    .startsWith("Unable to send data to the web server."));
    device.packhouse.spoil({});
    EXPECT_EQ(queue().size(), 1);
    BO::AnswerTimeout = std::chrono::minutes(1);
    tick();
    EXPECT_TRUE(queue().isEmpty());
    EXPECT_EQ(taken(), QStringList(one + ":1"));
}

TEST_F(LocationQueue, BinsGoToTheirOwnSystemInFixedForms)
{
    const QLocale before;
    QLocale::setDefault(QLocale(QLocale::Arabic, QLocale::Egypt));
    Settings::setBackendType("Radidar");
    LocationTransaction bin("radidar");
    bin.ItemNumber = "30000001";
    bin.Room = "C1";
    bin.Column = 12;
    bin.LocationDateTime = bin.CreatedDate = DateTime(2024, 3, 5, 14, 7, 9);
    finished(BO::AddLocationTransactionAsync(bin));
    bin.Room = "X";
    bin.ItemNumber = "30000003";
    finished(BO::AddLocationTransactionAsync(bin));
    finished(BO::SendAllUnsentLocationTransactionsAsync());
    QLocale::setDefault(before);

    const auto requests = device.packhouse.requests("/api/v4/Radidar/LocateBins");
    ASSERT_EQ(requests.size(), 1);
    EXPECT_EQ(requests.first().json()[0]["transactionDateTime"].toString(), "05/03/2024 14:07:09");
    EXPECT_EQ(requests.first().json()[0]["col"].toString(), "12");
    ASSERT_EQ(queue().size(), 1);
    EXPECT_EQ(queue().first().ProcessingError, "There is no room X");

    device.packhouse.order(
        "/api/v4/Radidar/LocateBins", practice::Fault::answer(200, R"({"result":true,"data":null})"));
    finished(BO::SendAllUnsentLocationTransactionsAsync());
    EXPECT_TRUE(queue().isEmpty()) << "the server took it, and has nothing to say";
}

TEST_F(LocationQueue, MovesFromElsewhereAreStoredFirst)
{
    wire::ItemLocationTransactionsModel moves;
    for (const QString &pallet : {one, two}) {
        wire::ItemLocationTransaction item;
        item.ItemNumber = pallet;
        item.Room = pallet == one ? "C1" : "C9";
        item.Row = "A";
        item.Column = 3;
        item.Height = "1";
        item.LocationTransactionID = -1;
        moves.Items << item;
    }
    const QString backEnd = "tarsel";
    device.packhouse.order(itemLocation, practice::Fault::storedThenHangUp());
    device.packhouse.order(itemLocation, practice::Fault::storedThenHangUp());
    EXPECT_FALSE(finished(BO::SendTransNowThenAddIfFailed(moves, backEnd)));
    tick();
    EXPECT_EQ(taken(), QStringList(one + ":3"));
    ASSERT_EQ(queue().size(), 1);
    EXPECT_EQ(queue().first().ItemNumber, two);
    EXPECT_EQ(queue().first().ProcessingError, "There is no place C9-A-3-1");

    DeviceState::instance().setReported(DeviceState::None);
    moves.Items.removeLast();
    EXPECT_TRUE(finished(BO::SendTransNowThenAddIfFailed(moves, backEnd)));
    DeviceState::instance().setReported(DeviceState::Internet);
    EXPECT_EQ(queue().size(), 2);
}
