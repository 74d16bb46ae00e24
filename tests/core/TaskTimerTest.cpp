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
    int frequency = 300;
    timer.setWork(
        [&]() -> QCoro::Task<> {
            if (++runs == 1)
                throw Exception("no answer");
            co_return;
        },
        [&] { return frequency; });
    for (int signIn = 1; signIn <= 2; ++signIn) {
        timer.start();
        EXPECT_EQ(clock->intervalAsDuration(), 30s);
        clock->setInterval(0);
        ASSERT_TRUE(eventually([&] { return runs == signIn + 1; }));
        EXPECT_TRUE(clock->isActive());
        EXPECT_EQ(clock->intervalAsDuration(), 300s) << "also after the second sign-in";
    }
    frequency = 0;
    timer.changeFrequency(frequency);
    clock->setInterval(0);
    QCoreApplication::processEvents();
    EXPECT_EQ(runs, 3) << "switched off";
    frequency = 20;
    timer.changeFrequency(frequency);
    EXPECT_TRUE(clock->isActive());
    EXPECT_EQ(clock->intervalAsDuration(), 20s) << "and on again, without another sign-in";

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
