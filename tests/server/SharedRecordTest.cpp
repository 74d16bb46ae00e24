#include "server/SharedRecord.h"
#include "core/errors/CustomException.h"
#include "core/properties/Property.h"
#include "server/ApiException.h"
#include "support/Finished.h"
#include "support/Told.h"

#include <gtest/gtest.h>

namespace
{
struct Count {
    int bins = 0;
    QString ErrorMessage;
};

class Truck : public QObject
{
    Q_OBJECT
    PROPERTY(QString, Number, "")
    PROPERTY(QString, Seal, "")
    PROPERTY(bool, IsCold, false)

public:
    /// "55 Z1 cold"
    void show(const QString &text)
    {
        setNumber(text.section(' ', 0, 0));
        setSeal(text.section(' ', 1, 1));
        setIsCold(text.endsWith("cold"));
    }
    QString text() const { return m_Number + ' ' + m_Seal + (m_IsCold ? " cold" : ""); }
    QJsonObject contents() const { return {{"truckNumber", m_Number}, {"seal", m_Seal}, {"isCold", m_IsCold}}; }
};
}

TEST(ReadAgain, GivesWhatIsThereNowAndIsSilentAboutAnythingElse)
{
    const auto read = [](std::optional<Count> answer) {
        const auto now = finished(readAgain([=](std::stop_token) -> QCoro::Task<Count> {
            co_await inBackground([] {});
            if (!answer)
                throw Exception("No route");
            co_return *answer;
        }));
        EXPECT_FALSE(Dialogs::instance().current());
        return now ? now->bins : -1;
    };
    EXPECT_EQ(read(Count{7, ""}), 7);
    EXPECT_EQ(read(Count{7, "Locked"}), -1);
    EXPECT_EQ(read(std::nullopt), -1);
    const auto refused = [](std::stop_token) -> QCoro::Task<Count> {
        co_await inBackground([] {});
        throw ApiException("Not you", 401, {}, {});
    };
    EXPECT_FALSE(finished(readAgain(refused))) << "who may not look may still save";
}

TEST(Joined, KeepsWhatWasDoneHereAndTakesAllElseAsItIsNow)
{
    // Each row is a letter, by which it is known, and a count.
    const struct {
        QStringList read, here, now, joined;
    } cases[] = {
        {{"a1", "b1"}, {"a1", "b1"}, {"a1", "b1"}, {"a1", "b1"}},
        {{"a1"}, {"c1", "a1"}, {"a1", "b1"}, {"c1", "a1", "b1"}}, // added by both
        {{"a1", "b1", "c1"}, {"a1", "c1"}, {"b1", "c1"}, {"c1"}}, // taken off by both
        {{"a1", "b1", "c1"}, {"a2", "b1", "c2"}, {"a1", "b3", "c3"}, {"a2", "b3", "c2"}}, // changed by both
        {{"a1"}, {"a2"}, {}, {"a2"}}, // counted here, taken off there
        {{"a1"}, {}, {"a2"}, {}}, // the other way round
        {{}, {"a1"}, {"a2"}, {"a1"}}, // added by both, each in their own way
    };
    for (const auto &[read, here, now, expected] : cases) {
        const auto letter = [](const QString &row) { return row.front(); };
        EXPECT_EQ(joined<QString>(read, here, now, letter), expected)
            << here.join(' ').toStdString() << " and " << now.join(' ').toStdString();
    }
}

TEST(Joined, KnowsWhatATryWithoutAnAnswerHasDone)
{
    const struct {
        QStringList read, sent, here, now, all;
    } cases[] = {
        {{"a"}, {"a", "b", "c"}, {"a", "b"}, {"a", "b", "c"}, {"a", "b"}}, // taken off since
        {{"a"}, {"a", "b", "c"}, {"a", "b"}, {"a"}, {"a", "b"}}, // it never arrived
        {{"a", "b"}, {"a"}, {"a", "b"}, {"a"}, {"a", "b"}}, // scanned again since
        {{"a", "b"}, {"a"}, {"a"}, {"a", "b"}, {"a"}},
        {{"a"}, {"a", "b", "c"}, {"a", "b"}, {"a", "b", "c", "d"}, {"a", "b", "d"}}, // another device's
        {{"a", "b"}, {"a", "b", "c"}, {"a", "b", "c"}, {"b"}, {"b", "c"}}, // which has taken one off
        {{"a", "b"}, {}, {"a", "b"}, {"b"}, {"b"}}, // nothing was sent
        {{"a1"}, {"a1", "a2"}, {"a1", "a2"}, {"a1", "a2"}, {"a1", "a2"}}, // two about the same thing
        {{"a1"}, {"a1", "a2"}, {"a1"}, {"a2"}, {"a1"}}, // changed, and changed back
    };
    const auto letter = [](const QString &row) { return row.front(); };
    for (const auto &[read, sent, here, now, all] : cases)
        EXPECT_EQ(joined<QString>(withArrived(read, sent, now), here, now, letter), all) << now.join(' ').toStdString();
}

TEST(SharedRecord, TakesWhatOthersHaveEnteredAndKeepsWhatWasEnteredHere)
{
    const struct {
        QString read, here, now, joined;
        QString told{}; ///< when it can still be changed afterwards, and else
        QString toldAtTheEnd{};
    } cases[] = {
        {"55 Z1", "55 Z1", "55 Z1", "55 Z1"},
        {"55 Z1", "66 Z1", "55 Z1", "66 Z1"},
        {"55 ", "66 ", "55 Z2 cold", "66 Z2 cold", "", "Is Cold: Yes\nSeal: Z2"},
        {"55 Z1 cold", "55 Z1 cold", "55 ", "55 ", "", "Is Cold: No, no longer Yes\nSeal: no longer Z1"},
        {"55 Z1", "55 Z2", "55 z2", "55 Z2"}, // both have entered the same
        {"55 Z1", "55 Z2", "77 Z3", "77 Z2", "Seal: Z3, but here Z2",
            "Seal: Z3, but here Z2\nTruck Number: 77, no longer 55"},
        {"55 Z1", "55 ", "55 Z3", "55 ", "Seal: Z3, but here nothing", "Seal: Z3, but here nothing"},
    };
    for (const auto &expected : cases) {
        for (const bool isFinal : {false, true}) {
            SCOPED_TRACE(expected.here.toStdString() + " and " + expected.now.toStdString());
            Scope work;
            Truck truck;
            SharedRecord record(work, {&truck}, [&] { return truck.contents(); });
            truck.show(expected.read);
            record.noteShown();
            truck.show(expected.here);
            EXPECT_EQ(record.isChanged(), expected.here != expected.read);
            const auto join = [&]() -> QString {
                try {
                    record.join([&] { truck.show(expected.now); }, "Load 7", isFinal);
                } catch (const CustomException &refusal) {
                    return refusal.message().section("\n\n", 1, 1);
                }
                return "";
            };
            EXPECT_EQ(join(), isFinal ? expected.toldAtTheEnd : expected.told);
            EXPECT_EQ(truck.text(), expected.joined);
            EXPECT_EQ(join(), "") << "it has been seen";
            EXPECT_EQ(truck.text(), expected.joined);
        }
    }
}

TEST(SharedRecord, MixesNoEntriesThatAreOneThing)
{
    const struct {
        QString read, here, now, joined, told{};
    } cases[] = {
        {"55 Z1", "55 Z1", "77 Z2", "77 Z2"},
        {"55 Z1", "55 Z2", "55 Z1 cold", "55 Z2 cold"},
        {"55 Z1", "66 Z1", "55 Z2", "66 Z1", "Seal: Z2, but here Z1"},
        {"55 Z1", "66 Z1", "55 ", "66 Z1", "Seal: nothing, but here Z1"},
        {"55 Z1", "55 ", "77 Z1 cold", "55  cold", "Truck Number: 77, but here 55"},
        {" ", "66 ", " Z2", "66 Z2"}, // each has filled in a part
        {" ", "66 ", "77 Z2", "66 ", "Seal: Z2, but here nothing\nTruck Number: 77, but here 66"},
        {" ", " Z1", "77 Z2", "77 Z2", "Seal: Z2, no longer Z1"},
        {" Z1", " Z2", " Z1", " Z2"}, // nobody has filled in the first
        {" Z1", " ", " Z1", " "},
    };
    for (const auto &expected : cases) {
        SCOPED_TRACE(expected.here.toStdString() + " and " + expected.now.toStdString());
        Scope work;
        Truck truck;
        SharedRecord record(work, {&truck}, [&] { return truck.contents(); }, {{"Number", "Seal"}});
        truck.show(expected.read);
        record.noteShown();
        truck.show(expected.here);
        QString told;
        try {
            record.join([&] { truck.show(expected.now); }, "Load 7", false);
        } catch (const CustomException &refusal) {
            told = refusal.message().section("\n\n", 1, 1);
        }
        EXPECT_EQ(told, expected.told);
        EXPECT_EQ(truck.text(), expected.joined);
    }
}

TEST(SharedRecord, ThatWasMadeHereTellsOnlyWhatOthersHaveEnteredWhenItIsReadFirst)
{
    for (const QString others : {" ", " Z1"}) {
        Scope work;
        Truck truck;
        SharedRecord record(work, {&truck}, [&] { return truck.contents(); });
        truck.show("55 ");
        const auto join = [&] { record.join([&] { truck.show(others); }, "Load 7", true); };
        if (others == " ")
            join();
        else
            EXPECT_THROW(join(), CustomException);
        EXPECT_EQ(truck.text(), "55" + others);
    }
}

TEST(SharedRecord, TellsNothingOfItsOwnSavesWithoutAnAnswer)
{
    const Verdict unanswered{
        .outcome = Verdict::Failed, .error = std::make_exception_ptr(ApiException("Bad gateway", 502, {}, {}))};
    const struct {
        Verdict first;
        QString joined, told{};
    } cases[] = {
        {unanswered, "77 Z1"},
        {{.outcome = Verdict::Refused}, "77 Z2", "Seal: Z2, no longer Z1\nTruck Number: 66, but here 77"},
    };
    for (const auto &expected : cases) {
        Scope work;
        Truck truck;
        SharedRecord record(work, {&truck}, [&] { return truck.contents(); });
        truck.show("55 Z1");
        record.noteShown();
        truck.show("66 Z2");
        record.noteSaved(expected.first);
        truck.show("88 Z3"); // never arrives
        record.noteSaved(unanswered);
        truck.show("77 Z1");
        QString told;
        try {
            record.join([&] { truck.show("66 Z2"); }, "The truck", true);
        } catch (const CustomException &refusal) {
            told = refusal.message().section("\n\n", 1, 1);
        }
        EXPECT_EQ(told, expected.told);
        EXPECT_EQ(truck.text(), expected.joined);
    }
}

#include "SharedRecordTest.moc"
