#include "design/pages/FirstPage.h"

#include "core/Navigator.h"
#include "core/PageEntry.h"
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
    co_await page->load();
    Navigator::instance().setRoot(page);
}
