#include "rework/saving/SavePlan.h"
#include "core/dialogs/Waits.h"
#include "rework/BOReWork.h"
#include "support/PracticeDevice.h"
#include "support/Requests.h"
#include "support/Rounds.h"
#include "support/SecondDevice.h"
#include "support/Seed.h"
#include "support/Told.h"

#include <QRandomGenerator>
#include <QScopedValueRollback>
#include <QTimer>

using namespace std::chrono_literals;

namespace
{
const QString movePath = "/api/v4/Rework/MovePacksBetweenRollingPallets";
const QString lossPath = "/api/v4/Rework/SetRepackPallet";
const QString readPath = "/api/v4/Rework/GetReworkPalletData";

Fault refusal()
{
    return Fault::answer(200, R"({"errorMessage": "Not now", "result": false, "genericResult": false})");
}

/// A source of three lines and an empty destination, made anew for each plan.
struct SavePlanTest : testing::Test {
    PracticeDevice device;
    PalletReader reader{1};
    SavePlan plan;
    ReworkPallet source;
    QString destination;
    /// Of each request that was planned, and how often it was told as accepted.
    QStringList paths;
    QList<int> accepted;

    SavePlanTest()
    {
        device.signIn("anna");
        begin();
    }

    void begin()
    {
        const QString number
            = device.packhouse.data()
                  ->addPallet({},
                      {{.packrun = "10011", .packs = 6, .fruit = 9, .deletedPacks = 1}, {"10021", 5, 20}, {"10031", 5}})
                  .number;
        destination = device.packhouse.data()->addPallet().number;
        source = finished(reader.withPacks(finished(reader.read(number)), PalletReader::WithDeletedPacks));
        plan.clear();
        plan.start(reader, {source});
        paths.clear();
        accepted.clear();
    }

    SaveStep step(const QString &path)
    {
        paths << path;
        accepted << 0;
        return {.refusal = {"{error}", "Refused"}, .onAccepted = [this, at = paths.size() - 1] { ++accepted[at]; }};
    }
    QString lineId(int line) const { return QString::number(source.lines[line].GrowerLineId); }
    void move(int line, int packs, int fruit, const QStringList &packNumbers = {})
    {
        plan.add(wire::MovePacksBetweenRollingPalletsRequest{.SourcePalletNumber = source.number(),
                     .DestinationPalletNumber = destination,
                     .GrowerLineTransactionId = lineId(line),
                     .PackNumbers = packNumbers,
                     .PackCount = packs,
                     .FruitCount = fruit},
            step(movePath));
    }
    wire::SetRepackPalletRequest loss(int line, int packs, int fruit, const QStringList &packNumbers = {}) const
    {
        return {.PalletNumber = source.number(),
            .GrowerLineTransactionId = lineId(line),
            .PackNumbers = packNumbers,
            .CountPacksChecked = 1,
            .CountPackLoss = packs,
            .CountFruitLoss = fruit};
    }

    /// Requests of every kind. Those without pack numbers are what the packhouse would book twice.
    void planAtRandom(quint32 seed)
    {
        QRandomGenerator random(seed);
        const auto deleted = std::ranges::find_if(source.packs, &PalletPacksModel::IsDeleted);
        plan.addUndelete(*deleted, step("/api/v4/Rework/SetPackAsNotDeleted").onAccepted);
        move(0, 1, 0, {deleted->PackNumber});
        for (int i = 0; i < 4; ++i) {
            const int line = random.bounded(3);
            const int packs = random.bounded(2);
            const int fruit = packs ? 0 : random.bounded(1, 30);
            switch (random.bounded(4)) {
            case 0:
                move(line, packs, fruit);
                break;
            case 1:
                plan.add(loss(line, packs, fruit), step(lossPath));
                break;
            case 2:
                plan.add(wire::MovePackBetweenPalletsRequest{.SourcePalletNumber = source.number(),
                             .DestinationPalletNumber = destination,
                             .GrowerLineTransactionId = lineId(line),
                             .TotalFruit = fruit + 1},
                    step("/api/v4/Rework/MovePackBetweenPallets"));
                break;
            default:
                plan.add(wire::PackTransfer_SaveTransferRequest{.SourcePalletLines
                             = {{lineId(line).toInt(), 7, fruit}, {lineId((line + 1) % 3).toInt(), 2, 0}},
                             .DestinationPalletNumber = destination},
                    step("/api/v4/Rework/SavePackTransfer"));
            }
        }
        plan.add(wire::DeletePacksFromPalletRequest{1, {source.packs.last().PackNumber}},
            step("/api/v4/Rework/PackTransferDeletePacks"));
    }

    /// The fruit of each line and the live packs, of both pallets.
    QString books()
    {
        QString text;
        const auto data = device.packhouse.data();
        for (const QString &number : {source.number(), destination}) {
            for (const practice::GrowerLine &line : data->pallet(number)->lines)
                text += QString("%1=%2 ").arg(line.packrun).arg(line.fruit);
            for (const practice::Pack &pack : data->pallet(number)->packs)
                text += pack.deleted ? "" : QString("#%1 ").arg(pack.sequence);
        }
        return text;
    }

    /// Why the save stopped; nothing when it ended well.
    std::optional<SaveStopped> save()
    {
        try {
            finished(plan.send({.busy = "Saving"}));
        } catch (const SaveStopped &stop) {
            return stop;
        }
        return {};
    }

    /// Lets the request at this place of the plan meet the fault, and a silent one time out once it was heard.
    std::optional<SaveStopped> saveWith(const Fault &fault, qsizetype place)
    {
        const QString path = paths[place];
        const qsizetype earlier = paths.first(place).count(path);
        const qsizetype heardAfter = device.packhouse.requests(path).size() + earlier;
        for (qsizetype i = 0; i < earlier; ++i)
            device.packhouse.order(path, {});
        device.packhouse.order(path, fault);

        QTimer patience;
        patience.callOnTimeout([&] {
            if (fault.delivery == Fault::Never && device.packhouse.requests(path).size() > heardAfter) {
                patience.stop();
                timeOutRequests(path);
            }
        });
        patience.start(2);
        return save();
    }
};
using SavePlanFaults = SavePlanTest;
}

TEST_F(SavePlanFaults, TheBooksEndAsAfterAnUndisturbedSave)
{
    const Fault faults[] = {refusal(), Fault::answer(500), Fault::answer(200, "<html>"), Fault::silence(),
        Fault::storedThenSilence(), Fault::storedThenHangUp(), Fault::cutShort()};
    for (int round = 0; round < (isThorough() ? 30 : 1); ++round) {
        const quint32 seed = printedSeed();
        begin();
        planAtRandom(seed);
        ASSERT_FALSE(save()) << "seed " << seed;
        const QString undisturbed = books();

        for (qsizetype place = 0; place < paths.size(); ++place) {
            for (const Fault &fault : faults) {
                SCOPED_TRACE(
                    testing::Message() << "seed " << seed << ", request " << place << ", fault " << &fault - faults);
                begin();
                planAtRandom(seed);
                const auto stop = saveWith(fault, place);
                ASSERT_EQ(stop.has_value(), fault.instead.has_value()) << "what was booked is found, and only that";
                if (stop) {
                    ASSERT_NE(stop->reason, SaveStopped::MayBeBooked);
                    ASSERT_EQ(accepted.count(1), place);
                    ASSERT_FALSE(save());
                }
                ASSERT_EQ(books(), undisturbed);
                ASSERT_EQ(accepted.count(1), paths.size());
            }
        }
    }
    EXPECT_EQ(device.packhouse.data()->contradictions(), QStringList());
}

TEST_F(SavePlanTest, AHalfSentPlanGoesOnOrIsClearedButNotChanged)
{
    move(0, 1, 0);
    move(1, 1, 0);
    EXPECT_EQ(saveWith(refusal(), 0)->message(), "Not now\n\nSave process cancelled.");
    EXPECT_FALSE(plan.isBegun());

    EXPECT_EQ(saveWith(refusal(), 1)->title(), "Refused");
    EXPECT_TRUE(plan.isBegun());
    EXPECT_THROW(move(2, 1, 0), CustomException);
    EXPECT_THROW(plan.start(reader, {source}), CustomException);
    EXPECT_EQ(Dialogs::instance().busyText(), QString());

    plan.clear();
    EXPECT_FALSE(save());
    EXPECT_EQ(device.packhouse.data()->booked(movePath).size(), 1);
}

TEST_F(SavePlanTest, ARefusalThatWasMadeGoodIsForgotten)
{
    move(0, 1, 0);
    move(1, 1, 0);
    EXPECT_TRUE(saveWith(refusal(), 1));
    EXPECT_TRUE(plan.wasRefused());
    EXPECT_FALSE(save());
    EXPECT_FALSE(plan.wasRefused());
}

TEST_F(SavePlanTest, WhereThePalletCannotTellTheOperatorIsWarnedAndTheNextSaveLooksAgain)
{
    move(0, 0, 5);
    device.packhouse.order(readPath, Fault::answer(500));
    const auto stop = saveWith(Fault::storedThenHangUp(), 0);
    EXPECT_EQ(stop->reason, SaveStopped::MayBeBooked);
    EXPECT_TRUE(stop->message().contains("may have been booked"));
    EXPECT_TRUE(plan.isBegun() && plan.isInDoubt());

    EXPECT_FALSE(save());
    EXPECT_EQ(device.packhouse.requests(movePath).size(), 1);
    EXPECT_EQ(accepted, QList{1});
}

TEST_F(SavePlanTest, WhoStopsWaitingDoesNotWaitForALookAtTheSameServer)
{
    const QScopedValueRollback patience(Waits::Patience, 0ms);
    move(0, 1, 0);
    QTimer operatorsFinger;
    operatorsFinger.callOnTimeout([&] {
        if (device.packhouse.requests(movePath).isEmpty())
            return;
        operatorsFinger.stop();
        Waits::instance().stop();
    });
    operatorsFinger.start(1ms);
    const qsizetype reads = device.packhouse.requests(readPath).size();
    device.packhouse.order(movePath, Fault::storedThenSilence());
    const auto stop = save();
    ASSERT_TRUE(stop);
    EXPECT_EQ(stop->reason, SaveStopped::MayBeBooked);
    EXPECT_EQ(device.packhouse.requests(readPath).size(), reads);
    EXPECT_FALSE(save());
    EXPECT_EQ(device.packhouse.requests(movePath).size(), 1);
}

TEST_F(SavePlanTest, WhatMayBeBookedIsNotSentAgainWhileTheServerIsNotHeard)
{
    const auto looksAgain = [this](const Fault &look) {
        begin();
        plan.add(loss(0, 0, 5), step(lossPath));
        device.packhouse.order(readPath, Fault::answer(500));
        EXPECT_TRUE(saveWith(Fault::storedThenHangUp(), 0));
        device.packhouse.order(readPath, look);
        return save();
    };
    const auto stop = looksAgain(Fault::storedThenHangUp());
    ASSERT_TRUE(stop);
    EXPECT_EQ(stop->reason, SaveStopped::MayBeBooked);
    EXPECT_TRUE(stop->message().contains("nothing was sent again"));
    EXPECT_FALSE(save());
    EXPECT_EQ(device.packhouse.requests(lossPath).size(), 1);

    EXPECT_FALSE(looksAgain(Fault::answer(500))) << "a server that can't tell holds up no save";
    EXPECT_EQ(device.packhouse.requests(lossPath).size(), 3);

    EXPECT_TRUE(looksAgain(Fault::answer(504))) << "a gateway that hears no server can't tell, either";
    EXPECT_EQ(device.packhouse.requests(lossPath).size(), 4);
}

TEST_F(SavePlanTest, WhatWasNeverSentIsNotSaidToBeBooked)
{
    move(0, 1, 0);
    device.packhouse.data()->tokenLifetime = -1s;
    device.signIn("anna");
    device.packhouse.data()->tokenLifetime = 1h;
    const QScopedValueRollback patience(Waits::Patience, 0ms);
    const QString loginPath = "/api/v4/Login";
    const qsizetype signIns = device.packhouse.requests(loginPath).size();
    QTimer operatorsFinger;
    operatorsFinger.callOnTimeout([&] {
        if (device.packhouse.requests(loginPath).size() > signIns)
            Waits::instance().stop();
    });
    operatorsFinger.start(1ms);
    device.packhouse.order(loginPath, Fault::silence());
    const auto stop = save();
    ASSERT_TRUE(stop);
    EXPECT_EQ(stop->reason, SaveStopped::NotBooked);
    EXPECT_EQ(stop->message(), "You stopped waiting. Nothing was sent.\n\nSave process cancelled.");
    EXPECT_FALSE(plan.isInDoubt());
}

TEST_F(SavePlanTest, ALineThatChangedOtherwiseOrARequestWithoutCountsIsRepeatedOnlyByAnotherSave)
{
    plan.add(loss(0, 0, 0), step(lossPath));
    move(1, 0, 5);
    EXPECT_EQ(saveWith(Fault::answer(500), 0)->reason, SaveStopped::MayBeBooked);
    EXPECT_EQ(device.packhouse.requests(lossPath).size(), 1);

    finished(BOReWork::SetRepackPalletAsync(loss(1, 0, 2)));
    EXPECT_EQ(saveWith(Fault::answer(500), 1)->reason, SaveStopped::MayBeBooked);
    EXPECT_FALSE(save());
    EXPECT_EQ(accepted, (QList{1, 1}));
}

TEST_F(SavePlanTest, AMoveIsKnownByItsPacksWhateverAnotherDeviceTakesOfTheLine)
{
    const auto moveOneOfTwo = [this] {
        begin();
        move(2, 1, 0, {source.packs.last().PackNumber});
        const QString elsewhere = device.packhouse.data()->addPallet().number;
        SecondDevice(device.packhouse)
            .post("/api/v4/Rework/MovePackBetweenPallets",
                QJsonObject{{"sourcePalletNumber", source.number()}, {"destinationPalletNumber", elsewhere},
                    {"growerLineTransactionId", lineId(2)}, {"packCount", 1},
                    {"movePackModels", QJsonArray{source.packs.at(source.packs.size() - 2).PackNumber}}});
    };
    moveOneOfTwo();
    const auto stop = saveWith(Fault::answer(500), 0);
    ASSERT_TRUE(stop) << "the line has a pack less, but not this one";
    EXPECT_EQ(stop->reason, SaveStopped::NotBooked);
    EXPECT_FALSE(save());
    EXPECT_EQ(accepted, QList{1});

    moveOneOfTwo();
    EXPECT_FALSE(saveWith(Fault::storedThenHangUp(), 0));
    EXPECT_EQ(accepted, QList{1});
}

TEST_F(SavePlanTest, ARequestThatTheServerBooksLateIsNotSentAgain)
{
    plan.add(loss(0, 0, 5), step(lossPath));
    EXPECT_EQ(saveWith(Fault::silence(), 0)->reason, SaveStopped::NotBooked);
    finished(BOReWork::SetRepackPalletAsync(loss(0, 0, 5)));
    EXPECT_FALSE(save());
    EXPECT_EQ(device.packhouse.data()->booked(lossPath).size(), 1);
}

TEST_F(SavePlanTest, PalletisedPacksAreReadBack)
{
    const QString pack = device.packhouse.data()->addLoosePack("10011", {}, 0).number;
    plan.add(wire::PalletisePacksRequest{1, {pack}, destination}, step("/api/v4/Rework/PalletisePacks"));
    EXPECT_EQ(saveWith(Fault::answer(500), 0)->reason, SaveStopped::NotBooked);
    EXPECT_FALSE(saveWith(Fault::storedThenHangUp(), 0));
}

TEST_F(SavePlanTest, AnOptionalRequestThatIsRefusedIsToldAndLeftOut)
{
    plan.add(loss(0, 0, 5), {.refusal = {"{error}", "Lent"}, .isOptional = true});
    move(0, 1, 0);
    device.packhouse.order(lossPath, Fault::answer(200, R"({"genericResult": false})"));
    device.packhouse.order(movePath, Fault::storedThenHangUp());
    auto saving = plan.send({});
    EXPECT_EQ(answerNext(), (Told{"Lent", "The server did not confirm this."}));
    EXPECT_TRUE(finished(std::move(saving)));
    EXPECT_EQ(accepted, QList{1});
}

TEST_F(SavePlanTest, ASecondSaveSendsNothingAndTheFirstOutlivesItsPlan)
{
    move(0, 1, 0);
    move(1, 1, 0);
    auto first = plan.send({});
    EXPECT_FALSE(finished(plan.send({})));
    plan = {};
    EXPECT_TRUE(finished(std::move(first)));
    EXPECT_EQ(device.packhouse.requests(movePath).size(), 2);
}

TEST_F(SavePlanTest, AFailedReloadSaysThatTheSaveWasMade)
{
    const auto reload
        = [](PalletReader reader) -> QCoro::Task<> { co_await reader.read("99999999", "{pallet} is gone"); };
    EXPECT_EQ(failure(afterSave(reload(reader))), "99999999 is gone\n\nThe save was made.");
}

TEST_F(SavePlanTest, PacksWithoutFruitAreKnownAsBookedWhenTheAnswerIsLost)
{
    move(0, 0, 0, {source.packs[0].PackNumber});
    plan.add(loss(0, 0, 0, {source.packs[1].PackNumber}), step(lossPath));
    device.packhouse.order(movePath, Fault::storedThenHangUp());
    device.packhouse.order(lossPath, Fault::storedThenHangUp());

    EXPECT_TRUE(finished(plan.send({})));
    EXPECT_EQ(accepted, (QList{1, 1}));
    EXPECT_EQ(device.packhouse.requests(movePath).size(), 1);
    EXPECT_EQ(device.packhouse.requests(lossPath).size(), 1);
}

TEST_F(SavePlanTest, WithTheLastFruitOfAPackrunItsLabelsTooManyGo)
{
    const QString deletePath = "/api/v4/Rework/PackTransferDeletePacks";
    const auto moveWithoutTheFirstLabel = [this](int packs) {
        QStringList labels;
        for (const PalletPacksModel &pack : std::as_const(source.packs))
            if (pack.Packrun == "10031")
                labels << pack.PackNumber;
        const QString first = labels.takeFirst();
        move(2, packs, 0, labels);
        return first;
    };
    moveWithoutTheFirstLabel(4);
    EXPECT_FALSE(save());
    EXPECT_EQ(plan.deletedPacks(), QStringList()) << "a pack's fruit is left";

    begin();
    const QString tooMany = moveWithoutTheFirstLabel(5);
    device.packhouse.order(deletePath, Fault::storedThenHangUp());
    EXPECT_FALSE(save());
    EXPECT_EQ(plan.deletedPacks(), QStringList{tooMany});
    EXPECT_TRUE(device.packhouse.data()->pallet(source.number())->pack(tooMany)->deleted);

    begin();
    const QString kept = moveWithoutTheFirstLabel(5);
    device.packhouse.order(deletePath, refusal());
    auto saving = plan.send({});
    EXPECT_TRUE(answerNext().message.contains(kept));
    EXPECT_TRUE(finished(std::move(saving)));
    EXPECT_EQ(plan.deletedPacks(), QStringList());
}

TEST_F(SavePlanTest, ALabelThatIsOnAnotherPalletByNowIsNotDeletedThere)
{
    const auto saveWithout = [this](const QString &label) {
        {
            const auto data = device.packhouse.data();
            practice::Pallet &from = *data->pallet(source.number());
            data->addPallet().packs << *from.pack(label);
            from.packs.removeIf([&](const practice::Pack &pack) { return pack.number == label; });
        }
        EXPECT_FALSE(save());
        return !device.packhouse.data()->palletOfPack(label)->pack(label)->deleted;
    };
    const QString label = source.packs.last().PackNumber;
    move(2, 5, 0);
    EXPECT_TRUE(saveWithout(label)) << "one too many";

    begin();
    const QStringList missing{source.packs[0].PackNumber, source.packs[1].PackNumber};
    plan.add(wire::DeletePacksFromPalletRequest{1, missing}, {});
    EXPECT_TRUE(saveWithout(missing[0])) << "not found by the operator";
    EXPECT_TRUE(device.packhouse.data()->palletOfPack(missing[1])->pack(missing[1])->deleted);
}
