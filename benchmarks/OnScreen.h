#pragma once

#include "app/Application.h"
#include "core/async/Async.h"
#include "database/Database.h"
#include "design/theme/ClientFont.h"
#include "device/DataFolder.h"
#include "device/DeviceState.h"
#include "packhouse/Packhouse.h"
#include "server/session/AppPermission.h"
#include "server/session/BOAppUser.h"
#include "settings/Settings.h"
#include "tests/support/ItemNamed.h"

#include <QEventLoop>
#include <QGuiApplication>
#include <QKeyEvent>
#include <QQuickItem>
#include <QQuickWindow>
#include <QScopeGuard>
#include <QTemporaryDir>
#include <QTimer>

// For benchmarks of a whole page in the client's own window.

using Clock = std::chrono::steady_clock;

void registerModules();

/// What the client's `main` does before it has a window, in a data folder that goes with the benchmark.
class ClientProcess
{
public:
    ClientProcess(int &argc, char **argv)
        : m_toolkit(argc, argv)
    {
        setDataFolder(m_data.path());
        useClientFont();
        registerModules();
    }

private:
    const QTemporaryDir m_data;
    QGuiApplication m_toolkit;
};

/// False when the job fails.
inline bool run(const char *what, Job job)
{
    bool hasEnded = false, isRunning = true;
    QEventLoop loop;
    launch(nullptr, what, [&]() -> QCoro::Task<> {
        const auto done = qScopeGuard([&] {
            isRunning = false;
            loop.quit();
        });
        co_await job();
        hasEnded = true;
    });
    if (isRunning) // it may have had nothing to wait for
        loop.exec();
    return hasEnded;
}

inline void runFor(std::chrono::milliseconds time)
{
    QEventLoop loop;
    QTimer::singleShot(time, &loop, &QEventLoop::quit);
    loop.exec();
}

/// As a scanner's key comes. Without a time it would be one of the on-screen keyboard's.
inline void pressKey(QObject *window, int key)
{
    const auto time = std::chrono::duration_cast<std::chrono::milliseconds>(Clock::now().time_since_epoch());
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        auto *event = new QKeyEvent(type, key, Qt::NoModifier);
        event->setTimestamp(time.count());
        QCoreApplication::postEvent(window, event);
    }
}

/// When the first picture is on screen for which the condition holds; never when it takes ten seconds.
inline std::optional<Clock::time_point> painted(QQuickWindow *window, const std::function<bool()> &condition)
{
    std::optional<Clock::time_point> moment;
    QEventLoop loop;
    // What holds before the picture is drawn is in it.
    bool holds = false;
    QObject::connect(window, &QQuickWindow::beforeSynchronizing, &loop, [&] { holds = condition(); });
    QObject::connect(window, &QQuickWindow::frameSwapped, &loop, [&] {
        if (!holds)
            return;
        moment = Clock::now();
        loop.quit();
    });
    QTimer::singleShot(std::chrono::seconds(10), &loop, &QEventLoop::quit);
    loop.exec();
    return moment;
}

inline double since(Clock::time_point start, std::optional<Clock::time_point> end)
{
    return end ? std::chrono::duration<double, std::milli>(*end - start).count() : 1e6;
}

/// Notes the longest time for which the UI thread didn't get to its events.
struct Stalls {
    Stalls()
    {
        QObject::connect(&timer, &QTimer::timeout, [this] {
            const Clock::time_point now = Clock::now();
            longest = std::max(longest, since(std::exchange(last, now), now));
        });
        timer.start(1);
    }

    QTimer timer;
    Clock::time_point last = Clock::now();
    double longest = 0;
};

/// As anna at the site HARB.
inline bool startSignedIn(Application &application, Packhouse &packhouse)
{
    run("Start", [&] { return application.start(); });
    Settings::setOnSiteAPIUrl(packhouse.url().toString());
    Settings::setModule("tarsel");
    Settings::setBackendType("tarsel");
    Settings::setSiteCode("HARB");
    AppPermission enquiry;
    enquiry.AppPermisssionId = 1;
    enquiry.AppPermisssionName = "Enquiry";
    Database::insert(enquiry);
    DeviceState::instance().setReported(DeviceState::Internet);
    return run("Sign in", []() -> QCoro::Task<> {
        co_await BOAppUser::LogIn("anna", "apple");
        Settings::setCurrentUser(co_await BOAppUser::LoadAppUser("anna", "apple"));
    });
}
