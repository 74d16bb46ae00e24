#include "design/pages/FirstPage.h"

#include "core/Async.h"
#include "core/Navigator.h"
#include "core/PageEntry.h"
#include "design/pages/ErrorPage.h"
#include "settings/Settings.h"

namespace
{
std::shared_ptr<Page> firstPage()
{
    if (Settings::OnSiteAPIUrl().isEmpty())
        return PageEntry::make(QStringLiteral("WebAPIUrl"));
    if (Settings::PrintOnlineDualDropMode())
        return PageEntry::make(QStringLiteral("MainPageNavigator"), {{QStringLiteral("isDualDropMode"), true}});
    return PageEntry::make(QStringLiteral("LoginPage"));
}
}

QCoro::Task<> openFirstPage()
{
    const std::shared_ptr<Page> page = firstPage();
    if (!page)
        co_return;
    std::exception_ptr error;
    try {
        co_await page->load();
    } catch (...) {
        error = std::current_exception();
    }
    Navigator::instance().setRoot(page);
    if (!error)
        co_return;
    reportError("First page", error);
    Navigator::instance().show(std::make_shared<ErrorPage>(error));
}
