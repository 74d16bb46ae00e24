#include "server/Ask.h"
#include "core/errors/Exception.h"
#include "support/Finished.h"
#include "support/Told.h"

#include <gtest/gtest.h>

namespace
{
struct Booked {
    bool Result = false;
    QString ErrorMessage;
};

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
