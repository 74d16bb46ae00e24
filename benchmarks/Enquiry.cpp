#include "benchmarks/Measure.h"

#include "app/Application.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "database/Database.h"
#include "design/pages/WorkPage.h"
#include "device/DataFolder.h"
#include "device/DeviceState.h"
#include "features/enquiry/EnquiryViewModel.h"
#include "packhouse/Packhouse.h"
#include "server/session/AppPermission.h"
#include "server/session/BOAppUser.h"
#include "settings/Settings.h"

#include <QEventLoop>
#include <QGuiApplication>
#include <QKeyEvent>
#include <QQuickWindow>
#include <QScopeGuard>
#include <QTemporaryDir>
#include <QTimer>

#include <atomic>

void registerModules();

using Clock = std::chrono::steady_clock;

namespace
{
const QStringList pallets{"10000001", "10000002"};

/// Pallets as they are: from three growers, with sixty packs.
void fill(practice::SampleData &data)
{
    for (const QString &number : pallets) {
        practice::Pallet &pallet = *data.pallet(number);
        pallet.packs.clear();
        pallet.lines.clear();
        for (const char *packrun : {"10011", "10021", "10031"})
            data.addLine(pallet, {packrun, 20});
    }
}

/// False when the job fails.
bool run(const char *what, Job job)
{
    bool hasEnded = false;
    launch(nullptr, what, [&]() -> QCoro::Task<> {
        const auto done = qScopeGuard([] { QCoreApplication::exit(); }); // quit() would close the window
        co_await job();
        hasEnded = true;
    });
    QGuiApplication::exec();
    return hasEnded;
}

void scan(QWindow *window, const QString &code)
{
    const auto press = [window](int key) {
        QKeyEvent down(QEvent::KeyPress, key, Qt::NoModifier);
        QKeyEvent up(QEvent::KeyRelease, key, Qt::NoModifier);
        QCoreApplication::sendEvent(window, &down);
        QCoreApplication::sendEvent(window, &up);
    };
    for (const QChar digit : code)
        press(digit.unicode());
    press(Qt::Key_Return);
}

/// When the first picture is on screen for which the condition holds; never when it takes ten seconds.
std::optional<Clock::time_point> painted(QQuickWindow *window, const std::function<bool()> &condition)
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

double since(Clock::time_point start, std::optional<Clock::time_point> end)
{
    return end ? std::chrono::duration<double, std::milli>(*end - start).count() : 1e6;
}
}

/// From the scanner's last key to what the operator reads. The practice packhouse answers at once, so all of it is
/// ours.
int main(int argc, char **argv)
{
    const QTemporaryDir data;
    setDataFolder(data.path());
    QGuiApplication gui(argc, argv);
    registerModules();
    Packhouse packhouse;
    fill(*packhouse.data());
    std::atomic<Clock::time_point> packsServed{Clock::now()};
    packhouse.served = [&](const practice::Request &request, int) {
        if (request.path.contains("/Packs/"))
            packsServed = Clock::now();
    };

    Application application;
    if (!application.showWindow())
        return 1;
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
    const bool isSignedIn = run("Sign in", []() -> QCoro::Task<> {
        co_await BOAppUser::LogIn("anna", "apple");
        Settings::setCurrentUser(co_await BOAppUser::LoadAppUser("anna", "apple"));
    });
    if (!isSignedIn)
        return 1;

    const auto page = std::static_pointer_cast<WorkPage>(PageEntry::make("PalletEnquiryDetails"));
    auto *vm = qobject_cast<EnquiryViewModel *>(page->viewModel());
    Navigator::instance().setRoot(page);
    QQuickWindow *window = application.window();
    painted(window, [] { return true; });

    std::vector<double> headers, packs;
    const int scans = argc > 1 ? std::atoi(argv[1]) : 500;
    for (int i = 0; i < scans; ++i) {
        vm->setSelectedTabIndex(i / 2 % 3);
        const QString number = pallets[i % 2];
        scan(window, number);
        const auto lastKey = Clock::now();
        headers.push_back(since(lastKey,
            painted(window, [&] { return vm->getPallet().PalletNumber == number && vm->getLines().size() == 3; })));
        if (vm->getTransactions().size() < 60)
            packs.push_back(since(packsServed, painted(window, [&] { return vm->getTransactions().size() == 60; })));
    }
    const bool isGood
        = report("Last key to the pallet and its growers on screen (95 of 100)", percentile(headers, .95), "ms", 50)
        & report("The server's answer to its packs on screen (95 of 100)", packs.empty() ? 0 : percentile(packs, .95),
            "ms", 50);
    application.finish();
    return isGood ? 0 : 1;
}
