/*
 * Times a sign-in from the login command to the painted main page, against a packhouse that runs
 * in this same process. The server's address and the reported network state are set before the
 * application starts, and the lists are stored before anyone signs in. One sign-in goes
 * unmeasured, then the tables are filled, and the longest of five more decides the exit code.
 */
#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "core/pages/Navigator.h"
#include "database/Database.h"
#include "features/home/MainPageNavigator.h"
#include "features/signin/LoginPage.h"
#include "masterdata/setup/BOResetApi.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "masterdata/tables/MasterdataPerson.h"
#include "masterdata/tables/MasterdataSite.h"
#include "packhouse/Packhouse.h"
#include "settings/Settings.h"

#include <QQuickWindow>

namespace
{
// Events are processed between two checks, because the pages change in this thread's event loop.
// There is no time limit: a condition that is never met keeps the program here.
template <class Condition> void waitUntil(Condition isMet)
{
    while (!isMet())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 10);
}

/// As much as a large packhouse has.
void fillMasterdata()
{
    QList<MasterdataLocationRow> rows(60'000);
    Database::insertAll(rows);
    QList<MasterdataPerson> people(5'000);
    Database::insertAll(people);
    QList<MasterdataSite> sites(200);
    Database::insertAll(sites);
}

// Null while the current page is of another type, which lets signIn use it as a condition.
template <class T> T *openPage()
{
    return qobject_cast<T *>(Navigator::instance().current());
}

/// From the press on the button until the tiles have been painted.
double signIn(const Application &application)
{
    run("Open", [] { return Navigator::instance().openRoot("LoginPage"); });
    LoginViewModel *login = openPage<LoginPage>()->viewModel();
    waitUntil([login] { return login->getIsNotBusy(); });
    login->setUserName("anna");
    login->setPassword("apple");
    // The clock starts after the name and password are set, so opening the login page is not
    // counted.
    return measure([&] {
        login->LoginPage_Command();
        waitUntil([] { return openPage<MainPageNavigator>(); });
        // Needs the wait before it: until the main page is the current one, openPage gives null
        // here.
        waitUntil([] { return openPage<MainPageNavigator>()->viewModel()->getIsNotBusy(); });
        // Grabbing renders the window's scene, which brings the painting into the measured time.
        application.window()->grabWindow();
    });
}
}

int main(int argc, char **argv)
{
    const ClientProcess process(argc, argv);

    Packhouse packhouse;
    const QString address = packhouse.url().toString();
    Settings::setOnSiteAPIUrl(address);
    DeviceState::instance().setReported(DeviceState::Internet);
    Application application;
    application.showWindow();
    run("Start", [&] { return application.start(); });
    run("Lists",
        [&]() -> QCoro::Task<> { co_await BOResetApi::SaveLists(co_await BOResetApi::DownloadLists(address)); });
    signIn(application); // the first one downloads
    fillMasterdata();

    double longest = 0;
    for (int round = 0; round < 5; ++round)
        longest = std::max(longest, signIn(application));
    application.finish();
    const bool isGood
        = report("Login pressed to usable tiles, the server's time included (longest of 5)", longest, "ms", 1000);
    return isGood ? 0 : 1;
}
