#include "core/async/TaskTimer.h"
#include "core/errors/Exception.h"
#include "support/Eventually.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;

TEST(TaskTimer, GoesOnAfterAFailureAndAfterSleep)
{
    TaskTimer &timer = TaskTimer::instance();
    auto *clock = timer.findChild<QTimer *>();
    int runs = 0;
    timer.setWork(
        [&]() -> QCoro::Task<> {
            if (++runs == 1)
                throw Exception("no answer");
            co_return;
        },
        [] { return 300; });
    for (int signIn = 1; signIn <= 2; ++signIn) {
        timer.start();
        EXPECT_EQ(clock->intervalAsDuration(), 30s);
        clock->setInterval(0);
        ASSERT_TRUE(eventually([&] { return runs == signIn + 1; }));
        EXPECT_TRUE(clock->isActive());
        EXPECT_EQ(clock->intervalAsDuration(), 300s) << "also after the second sign-in";
    }
    timer.sleep();
    EXPECT_FALSE(clock->isActive());
    timer.resume();
    EXPECT_TRUE(clock->isActive());
    timer.stop();
    timer.sleep();
    timer.resume();
    EXPECT_FALSE(clock->isActive()) << "nobody had signed in";
    timer.setWork({}, {});
}
