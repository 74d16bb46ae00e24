#include "core/errors/Exception.h"
#include "server/AskOrLook.h"
#include "server/HttpClient.h"
#include "support/Finished.h"
#include "support/Told.h"

#include <gtest/gtest.h>

namespace
{
struct Booked {
    bool Result = false;
    QString ErrorMessage;
};

template <class Error> QCoro::Task<Booked> failing(Error error)
{
    co_await inBackground([] {});
    throw error;
}

struct Ask : testing::Test {
    int recorded = 0;

    Ask()
    {
        setErrorSink([this](const char *, const std::exception_ptr &) { ++recorded; });
    }
    ~Ask() override { setErrorSink({}); }

    /// Fails without an answer.
    static QCoro::Task<Booked> request(std::optional<Booked> answer)
    {
        co_await inBackground([] {});
        if (!answer)
            throw Exception("No route");
        co_return Booked(*answer);
    }
};
}

TEST_F(Ask, EachRuleJudgesTheSameAnswersInItsOwnWay)
{
    const QList<Booked> answers{{true, ""}, {true, {}}, {true, "Full"}, {false, ""}, {false, "Full"}};
    const auto accepted = [&](auto rule) {
        QString marks;
        for (const Booked &answer : answers)
            marks += finished(ask(request(answer), {.tells = Asking::Nothing}, rule)) ? '+' : '-';
        return marks;
    };
    EXPECT_EQ(accepted(Judge::ByErrorMessage), "++-+-");
    EXPECT_EQ(accepted(Judge::ByEmptyErrorMessage), "+--+-");
    EXPECT_EQ(accepted(Judge::ByResult), "+++--");
    EXPECT_EQ(accepted(Judge::byResult(&Booked::Result)), "+++--");
    EXPECT_EQ(accepted(Judge::ByBoth), "++---");
    EXPECT_EQ(recorded, 0);
}

TEST_F(Ask, TellsOnceWhatWentWrongWithTheBusyTextGone)
{
    const struct {
        std::optional<Booked> answer;
        Verdict::Outcome outcome;
        Told told;
        int recorded;
    } cases[] = {
        {Booked{false, "Full"}, Verdict::Refused, {"Refused", "Full"}, 0},
        {Booked{false, {}}, Verdict::Refused, {"Refused", "The server did not confirm this."}, 0},
        {Booked{false, QString(1'000'000, 'x')}, Verdict::Refused, {"Refused", QString(4000, 'x') + "…"}, 0},
        {std::nullopt, Verdict::Failed, {"Send", "Not sent: No route"}, 1},
    };
    for (const auto &expected : cases) {
        auto asked = ask(request(expected.answer),
            {.busy = "Sending", .title = "Send", .refusalTitle = "Refused", .failureText = "Not sent: %1"},
            Judge::ByBoth);
        EXPECT_EQ(Dialogs::instance().busyText(), "Sending");
        EXPECT_EQ(answerNext(), expected.told);
        EXPECT_EQ(Dialogs::instance().busyText(), "");
        EXPECT_EQ(finished(std::move(asked)).outcome, expected.outcome);
        EXPECT_EQ(recorded, expected.recorded);
    }
}

TEST_F(Ask, WhatIsOvertakenIsNeitherAnsweredNorToldNorRecorded)
{
    for (const std::optional<Booked> &answer : {std::optional(Booked{true, ""}), std::optional<Booked>()}) {
        std::stop_source newest;
        auto pending = ask(request(answer), {.overtaken = newest.get_token()});
        newest.request_stop();
        const Asked<Booked> asked = finished(std::move(pending));
        EXPECT_EQ(asked.outcome, Verdict::Overtaken);
        EXPECT_FALSE(asked.answer);
    }
    EXPECT_EQ(recorded, 0);
}

TEST_F(Ask, WhatHasNeverLeftTheDeviceLeavesNoDoubt)
{
    const auto words = [](auto error) {
        const Verdict failed = finished(ask(failing(error), {.doubtText = " Look first.", .tells = Asking::Nothing}));
        EXPECT_EQ(failed.outcome, Verdict::Failed);
        EXPECT_EQ(failed.isInDoubt(), failed.message.endsWith("Look first."));
        return failed.message;
    };
    EXPECT_EQ(words(NothingSent("Nothing was sent.")), "Nothing was sent.");
    EXPECT_EQ(words(NetworkException(QNetworkReply::ConnectionRefusedError, "Out of reach.")), "Out of reach.");
    EXPECT_EQ(words(NetworkException(QNetworkReply::TimeoutError, "No answer.")), "No answer. Look first.");
    EXPECT_EQ(words(ApiException("Broken.", 500, {}, {})).section(' ', -2), "Look first.");
    EXPECT_FALSE(words(ApiException("Sign in first.", 401, {}, {})).contains("Look"));
}

TEST_F(Ask, WhatIsBookedWithoutAnAnswerThatSaysSoIsAccepted)
{
    using enum QNetworkReply::NetworkError;
    enum Found { Yes, No, CannotTell };
    int looks = 0;
    const auto look = [&](Found found) {
        return [&looks, found]() -> QCoro::Task<std::optional<Booked>> {
            ++looks;
            if (found == CannotTell)
                throw Exception("No look");
            co_return found == Yes ? std::optional(Booked{true, "Found"}) : std::nullopt;
        };
    };
    const struct {
        QNetworkReply::NetworkError error; ///< none: a refusal
        Found found;
        int looks;
        QString told;
    } cases[] = {
        {RemoteHostClosedError, Yes, 1, {}}, {TimeoutError, No, 1, "No answer."},
        {RemoteHostClosedError, CannotTell, 1, "No answer."}, {NoError, Yes, 1, {}}, {NoError, No, 1, "Full"},
        {NoError, CannotTell, 1, "Full"}, {ConnectionRefusedError, Yes, 0, "No answer."}, // it was never sent
        {OperationCanceledError, Yes, 0, "No answer."}, // the operator doesn't want to wait any more
    };
    for (const auto &expected : cases) {
        SCOPED_TRACE(testing::Message() << expected.error << ' ' << expected.found);
        looks = recorded = 0;
        auto sent = expected.error == NoError ? request(Booked{false, "Full"})
                                              : failing(NetworkException(expected.error, "No answer."));
        auto asked
            = askOrLook(std::move(sent), {.busy = "Sending", .title = "Send"}, look(expected.found), Judge::ByBoth);
        EXPECT_EQ(Dialogs::instance().busyText(), "Sending");
        if (!expected.told.isNull())
            EXPECT_EQ(answerNext(), (Told{"Send", expected.told}));
        const Asked<Booked> ended = finished(std::move(asked));
        EXPECT_EQ(bool(ended), expected.told.isNull());
        EXPECT_EQ(ended ? ended->ErrorMessage : "Found", "Found");
        EXPECT_EQ(looks, expected.looks);
        EXPECT_EQ(recorded, expected.error == NoError ? 0 : 1);
    }
}
