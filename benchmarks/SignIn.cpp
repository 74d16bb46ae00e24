#include "benchmarks/Measure.h"

#include "app/Application.h"
#include "core/pages/Navigator.h"
#include "database/Database.h"
#include "design/theme/ClientFont.h"
#include "device/DataFolder.h"
#include "features/home/MainPageNavigator.h"
#include "features/signin/LoginPage.h"
#include "masterdata/setup/BOResetApi.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "masterdata/tables/MasterdataPerson.h"
#include "masterdata/tables/MasterdataSite.h"
#include "packhouse/Packhouse.h"
#include "settings/Settings.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QTemporaryDir>

void registerModules();

namespace
{
template <class Condition> void waitUntil(Condition isMet)
{
    while (!isMet())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 10);
}

template <class Job> void finish(Job job)
{
    bool isDone = false;
    launch(nullptr, "benchmark", [&]() -> QCoro::Task<> {
        co_await job();
        isDone = true;
    });
    waitUntil([&] { return isDone; });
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

template <class T> T *openPage()
{
    return qobject_cast<T *>(Navigator::instance().current());
}

/// From the press on the button until the tiles have been painted.
double signIn(const Application &application)
{
    finish([] { return Navigator::instance().openRoot("LoginPage"); });
    LoginViewModel *login = openPage<LoginPage>()->viewModel();
    waitUntil([login] { return login->getIsNotBusy(); });
    login->setUserName("anna");
    login->setPassword("apple");
    return measure([&] {
        login->LoginPage_Command();
        waitUntil([] { return openPage<MainPageNavigator>(); });
        waitUntil([] { return openPage<MainPageNavigator>()->viewModel()->getIsNotBusy(); });
        application.window()->grabWindow();
    });
}
}

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    const QTemporaryDir data;
    setDataFolder(data.path());
    QGuiApplication gui(argc, argv);
    useClientFont();
    registerModules();

    Packhouse packhouse;
    const QString address = packhouse.url().toString();
    Settings::setOnSiteAPIUrl(address);
    Application application;
    application.showWindow();
    finish([&] { return application.start(); });
    finish([&]() -> QCoro::Task<> { co_await BOResetApi::SaveLists(co_await BOResetApi::DownloadLists(address)); });
    signIn(application); // the first one downloads
    fillMasterdata();

    double longest = 0;
    for (int run = 0; run < 5; ++run)
        longest = std::max(longest, signIn(application));
    application.finish();
    return report("Login pressed to usable tiles, the server's time included (longest of 5)", longest, "ms", 1000) ? 0
                                                                                                                   : 1;
}
