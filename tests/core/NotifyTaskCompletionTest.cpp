#include "core/async/NotifyTaskCompletion.h"
#include "core/errors/Exception.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QSignalSpy>
#include <QTest>

TEST(NotifyTaskCompletion, TellsHowATaskEnded)
{
    const auto count = [](Answer<int> answer) -> QCoro::Task<int> {
        const int value = co_await answer;
        if (value == 0)
            throw Exception("nothing to count");
        co_return value;
    };
    for (const int value : {3, 0}) {
        Answer<int> answer(value);
        auto giver = answer.giver();
        const NotifyTaskCompletion task(count(answer));
        QSignalSpy completed(&task, &NotifyTaskCompletion::completed);
        EXPECT_TRUE(task.getIsNotCompleted());
        EXPECT_FALSE(task.getResult().isValid());
        giver = {};
        EXPECT_TRUE(completed.wait());
        EXPECT_EQ(task.getIsSuccessfullyCompleted(), value == 3);
        EXPECT_EQ(task.getIsFaulted(), value == 0);
        EXPECT_EQ(task.getResult().toInt(), value);
        EXPECT_EQ(task.getErrorMessage(), value ? QString() : "nothing to count");
    }
}
