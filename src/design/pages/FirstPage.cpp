#include "design/pages/FirstPage.h"

#include "core/async/Async.h"
#include "core/async/TaskTimer.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "database/Rows.h"
#include "database/tables/LastFiveEnvelopes.h"
#include "design/pages/ErrorPage.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

QString firstPageName()
{
    if (Settings::OnSiteAPIUrl().isEmpty())
        return "WebAPIUrl";
    if (!Settings::PrintOnlineDualDropMode())
        return "LoginPage";
    return Utils::isSomebodySignedIn() ? "MainPageNavigator" : "DualDrop"; // nobody has tiles
}

QCoro::Task<> openFirstPage()
{
    const QString name = firstPageName();
    const std::shared_ptr<Page> page = PageEntry::make(name, {{"isDualDropMode", name == "MainPageNavigator"}});
    if (!page)
        co_return;
    const Thrown error = co_await errorOf(page->load());
    Navigator::instance().setRoot(page);
    if (name == "MainPageNavigator")
        TaskTimer::instance().start(); // as no sign-in does
    if (!error)
        co_return;
    reportError("First page", error);
    Navigator::instance().show(std::make_shared<ErrorPage>(error));
}

QCoro::Task<> logOut()
{
    Settings::setIsLoggedOut(true); // first of all, as it has to last even if the client is ended now
    // At once: what comes next, such as a scan, is not of the one who leaves.
    co_await Navigator::instance().openRoot(Settings::OnSiteAPIUrl().isEmpty() ? "WebAPIUrl" : "LoginPage");
    if (const Thrown error = co_await errorOf(Rows<LastFiveEnvelopes>().removeAsync()))
        reportError("Log-out", error);
}

QCoro::Task<> logOutUnasked()
{
    const Navigator &navigator = Navigator::instance();
    const bool isAtSignIn = navigator.isOpen("LoginPage");
    const bool hasDropsToLose = !isAtSignIn || navigator.rowCount() > 1;
    if (firstPageName() == "DualDrop" && hasDropsToLose)
        co_return; // nobody is signed in, and the print station keeps them
    if (isAtSignIn && Dialogs::instance().current())
        co_return; // nobody has read yet what the last one has ended
    if (isAtSignIn && navigator.pages().last()->viewModel()->unsavedWork().isEmpty())
        co_return; // it would open just so, and hold up whoever wakes the device
    const QList<std::shared_ptr<Page>> left = navigator.pages() + navigator.modalPages();
    co_await logOut();
    for (const std::shared_ptr<Page> &page : left)
        page->tellLostWork();
}
