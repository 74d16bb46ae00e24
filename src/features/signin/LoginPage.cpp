#include "features/signin/LoginPage.h"

#include "core/async/Async.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "core/text/AppResources.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "settings/Settings.h"

static const PageEntry loginPageEntry("LoginPage", [](const QVariantMap &) { return std::make_shared<LoginPage>(); });

LoginPage::LoginPage()
    : m_viewModel(std::make_shared<LoginViewModel>())
{
    AppResources::setCulture(Settings::UserSelectedLanguage());
    Settings::setIsLoggedoutRefresh(true);
}

void LoginPage::appearing()
{
    if (DeviceInfo::current().isPhone())
        m_orientation = Orientation::instance().lock(Orientation::Portrait);
    if (!std::exchange(m_hasStarted, true))
        DeviceState::instance().onceTold(this, [this] { m_viewModel->DownloadApiSetting_Command(); });
}

void LoginPage::disappearing()
{
    m_orientation.reset();
}

void LoginPage::closed()
{
    m_viewModel->Leave();
}

bool LoginPage::backPressed()
{
    const bool hasNoPageBelow = Navigator::instance().rowCount() == 1;
    if (hasNoPageBelow && Settings::PrintOnlineDualDropMode())
        launch(shared_from_this(), []() -> QCoro::Task<> { co_await Navigator::instance().openRoot("DualDrop"); });
    return hasNoPageBelow;
}
