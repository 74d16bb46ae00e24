/*
 * Checks that fast bar codes reach a page whole, in order and soon, even while the page is slow. A
 * second thread posts key events to the window at a fixed pace, while the main thread runs the
 * event loop and the scan handler notes what it hears. When the thread is done it ends the loop,
 * and the two lists are compared. This is repeated for three key distances.
 */
#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "core/async/Async.h"
#include "device/ScanControl.h"

#include <QInputDevice>
#include <QQuickWindow>

#include <thread>

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

namespace
{
struct Typed {
    QString code;
    Clock::time_point end;
};

/// Types bar codes back to back, as a scanner does: it never waits for the client.
QList<Typed> scan(QObject *window, std::chrono::milliseconds keyDistance, std::chrono::seconds duration)
{
    QList<Typed> typed;
    const auto end = Clock::now() + duration;
    auto next = Clock::now();
    const auto press = [&](int key) {
        // A key is due at a fixed distance from the due time of the one before, not from its
        // sending, so a late key doesn't delay the rest.
        std::this_thread::sleep_until(next += keyDistance);
        pressKey(window, key);
    };
    // The time is checked between codes, so the last one is typed to its end. Running numbers,
    // 9421000000000 and then 9421000000001, make a lost or swapped scan show.
    while (Clock::now() < end) {
        const QString code = QString("9421%1").arg(typed.size(), 9, 10, QLatin1Char('0'));
        for (const QChar digit : code)
            press(digit.unicode());
        press(Qt::Key_Return);
        typed << Typed{code, Clock::now()};
    }
    return typed;
}

bool measureScans(QWindow *window, std::chrono::milliseconds keyDistance, std::chrono::seconds duration)
{
    QObject page;
    QList<Typed> heard;
    ScanControl::instance().add(&page, [&](const QString &code) {
        // Noted before the pause, which therefore delays the following scans and not this one.
        heard << Typed{code, Clock::now()};
        std::this_thread::sleep_for(30ms); // a page that has its hands full
        return true;
    });
    QList<Typed> typed;
    std::thread scanner([&] {
        typed = scan(window, keyDistance, duration);
        // Queued behind the keys already posted, so those are delivered before the loop ends.
        QMetaObject::invokeMethod(qApp, &QCoreApplication::quit, Qt::QueuedConnection);
    });
    QGuiApplication::exec();
    // The list of typed codes belongs to the other thread until this returns.
    scanner.join();

    const bool isWhole = std::equal(typed.begin(), typed.end(), heard.begin(), heard.end(),
        [](const Typed &sent, const Typed &got) { return sent.code == got.code; });
    std::vector<double> delays;
    for (qsizetype i = 0; i < std::min(typed.size(), heard.size()); ++i)
        delays.push_back(std::chrono::duration<double, std::milli>(heard[i].end - typed[i].end).count());
    std::printf("%d ms between keys: %d scans typed, %d heard\n", int(keyDistance.count()), int(typed.size()),
        int(heard.size()));
    return report("Scans lost, torn or out of order", isWhole ? 0 : 1, "", 0)
        && report("From the last key to the page (95 of 100)", percentile(delays, .95), "ms", 20);
}
}

int main(int argc, char **argv)
{
    const ClientProcess process(argc, argv);
    QInputDevice::primaryKeyboard(); // is made at its first use, which must not be the scanner's thread
    Application application;
    if (!application.showWindow())
        return 1;
    run("Start", [&] { return application.start(); });
    const std::chrono::seconds duration(argc > 1 ? std::atoi(argv[1]) : 5);
    bool isGood = true;
    for (const auto keyDistance : {5ms, 20ms, 60ms})
        isGood &= measureScans(application.window(), keyDistance, duration);
    application.finish();
    return isGood ? 0 : 1;
}
