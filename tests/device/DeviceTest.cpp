#include "device/ApplicationLife.h"
#include "device/Battery.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "device/IdleTimer.h"
#include "device/Orientation.h"
#include "device/ScanControl.h"
#include "device/SingleInstance.h"
#include "support/Eventually.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <QTimer>
#include <QWindow>

#include <atomic>
#include <future>

using namespace std::chrono_literals;

TEST(IdleTimer, OnlyTouchingTheWindowAndScansThatArePutToUseCount)
{
    QWindow window, other;
    window.resize(100, 100);
    other.resize(100, 100);
    IdleTimer timer([] { return 1ms; }), otherTimer([] { return 1ms; });
    timer.watch(&window);
    otherTimer.watch(&other);
    QSignalSpy changes(&timer, &IdleTimer::changedIsIdle);
    QTest::keyClick(&window, Qt::Key_A);
    QTest::mouseMove(&other, {4, 4});
    ASSERT_TRUE(eventually([&] { return otherTimer.isIdle(); }));
    EXPECT_FALSE(timer.isIdle()) << "nobody has come yet, so nobody can leave";
    QTest::mouseMove(&window, {5, 5});
    ASSERT_TRUE(eventually([&] { return timer.isIdle(); }));
    QTest::mouseMove(&window, {6, 6}); // on a busy machine it is idle again before this returns
    EXPECT_EQ(changes.mid(0, 2), (QList<QVariantList>{{true}, {false}}));

    QObject page;
    ScanControl::instance().add(&page, [](const QString &label) { return label == "10000001"; });
    for (const char *label : {"CONT1", "10000001"}) {
        ASSERT_TRUE(eventually([&] { return timer.isIdle(); }));
        changes.clear();
        ScanControl::instance().BarCode(label);
        EXPECT_EQ(changes.isEmpty(), label == std::string("CONT1"));
    }
}

TEST(IdleTimer, TheKeyThatWakesTheDeviceIsNotOfTheOneWhoLeft)
{
    QWindow window;
    IdleTimer timer([] { return 1ms; });
    timer.watch(&window);
    QMouseEvent touch(QEvent::MouseMove, {}, {}, {}, Qt::NoButton, Qt::NoButton, Qt::NoModifier);
    QCoreApplication::sendEvent(&window, &touch);
    QKeyEvent key(QEvent::KeyPress, Qt::Key_1, Qt::NoModifier);
    for (const QDeadlineTimer patience(10s); !timer.isIdle() && !patience.hasExpired();)
        QCoreApplication::sendEvent(&window, &key); // before any event of the system
    EXPECT_TRUE(timer.isIdle());
}

TEST(IdleTimer, PeriodThatMakesNoSenseIsTenMinutes)
{
    for (const char *minutes : {"10", "", "  ", "soon", "0", "-5", "nan"})
        EXPECT_EQ(IdleTimer::period(QLatin1StringView(minutes)), 10min) << minutes;
    EXPECT_EQ(IdleTimer::period("0.5"), 30s);
    EXPECT_EQ(IdleTimer::period("1e300"), 24h * 7);
}

TEST(Battery, IsWatchedOnlyWhileSomebodyListens)
{
    std::optional<double> charge = 0.5;
    Battery battery([&] { return charge; }, 1ms);
    EXPECT_EQ(battery.ChargeLevel(), 0.5);
    {
        QSignalSpy changes(&battery, &Battery::BatteryInfoChanged);
        charge = 0.4;
        ASSERT_TRUE(changes.wait());
        EXPECT_EQ(changes.last().first().toDouble(), 0.4);
        charge.reset();
        ASSERT_TRUE(changes.wait());
        EXPECT_EQ(changes.last().first().toDouble(), 1.0);
        EXPECT_EQ(changes.count(), 2);
    }
    EXPECT_TRUE(eventually([&] { return !battery.findChild<QTimer *>()->isActive(); }));
}

TEST(DeviceState, SiteWithItsOwnServerNeedsNoInternet)
{
    DeviceState &state = DeviceState::instance();
    state.setReported(DeviceState::Local);
    EXPECT_TRUE(state.isNetworkAvaiable());
    EXPECT_FALSE(state.isInternetAvailable());
    QSignalSpy changes(&state, &DeviceState::changedNetworkAccess);
    state.setLocalIsEnough(true);
    EXPECT_TRUE(state.isInternetAvailable());
    state.setReported(DeviceState::Internet);
    EXPECT_EQ(changes.count(), 1) << "nothing changed for those who ask";
    state.setReported(DeviceState::None);
    EXPECT_FALSE(state.isNetworkAvaiable());
    state.setLocalIsEnough(false);
}

TEST(Orientation, NewestLockCountsUntilItsPageGoes)
{
    Orientation &orientation = Orientation::instance();
    auto below = orientation.lock(Orientation::Landscape);
    auto above = orientation.lock(Orientation::Portrait);
    EXPECT_EQ(orientation.current(), Orientation::Portrait);
    below.reset(); // the page below was replaced first
    EXPECT_EQ(orientation.current(), Orientation::Portrait);
    QSignalSpy changes(&orientation, &Orientation::changed);
    above.reset();
    EXPECT_EQ(orientation.current(), Orientation::Any);
    EXPECT_EQ(changes.count(), 1);
}

TEST(ApplicationLife, WindowWithoutFocusIsAwake)
{
    ApplicationLife life;
    QSignalSpy sleeps(&life, &ApplicationLife::sleeping);
    QSignalSpy wakes(&life, &ApplicationLife::resumed);
    for (const auto state : {Qt::ApplicationInactive, Qt::ApplicationActive, Qt::ApplicationHidden})
        Q_EMIT qGuiApp->applicationStateChanged(state);
    EXPECT_EQ(sleeps.count() + wakes.count(), 0);
    Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationSuspended);
    Q_EMIT qGuiApp->applicationStateChanged(Qt::ApplicationInactive);
    EXPECT_EQ(sleeps.count(), 1);
    EXPECT_EQ(wakes.count(), 1);
}

TEST(DeviceInfo, TellsPhonesFromOtherDevices)
{
    const auto isPhone = [](const char *model, DeviceInfo::Idiom idiom) {
        DeviceInfo device;
        device.model = QLatin1StringView(model);
        device.idiom = idiom;
        return device.isPhone();
    };
    EXPECT_TRUE(isPhone("any", DeviceInfo::Phone));
    EXPECT_FALSE(isPhone("RD86QE", DeviceInfo::Phone));
    EXPECT_TRUE(isPhone("CK65", DeviceInfo::Desktop));
    EXPECT_FALSE(isPhone("ck65", DeviceInfo::Desktop));
    EXPECT_TRUE(DeviceInfo::IsSmallDevice(768, 1280));
    EXPECT_FALSE(DeviceInfo::IsSmallDevice(768, 1281));
}

TEST(SingleInstance, SecondClientOfAFolderCallsTheFirstOne)
{
    const QTemporaryDir data;
    const QTemporaryDir otherData;
    auto first = std::make_unique<SingleInstance>(data.path());
    EXPECT_TRUE(first->isFirst());
    EXPECT_TRUE(SingleInstance(otherData.path()).isFirst());
    QSignalSpy calls(first.get(), &SingleInstance::startedAgain);
    EXPECT_FALSE(SingleInstance(data.path() + "/.").isFirst());
    EXPECT_TRUE(calls.count() || calls.wait());
    first.reset();
    EXPECT_TRUE(SingleInstance(data.path()).isFirst());
}

TEST(SingleInstance, ClientThatStartsWhileTheFirstIsEndingTakesItsPlace)
{
    const QTemporaryDir data;
    auto first = std::make_unique<SingleInstance>(data.path());
    first->beginToEnd();
    std::atomic<bool> hasEnded = false;
    auto second = std::async(std::launch::async, [&] { // in its own process this waits too
        const bool isFirst = SingleInstance(data.path()).isFirst();
        return isFirst && hasEnded;
    });
    EXPECT_EQ(second.wait_for(200ms), std::future_status::timeout);
    hasEnded = true;
    first.reset();
    EXPECT_TRUE(second.get());
}
