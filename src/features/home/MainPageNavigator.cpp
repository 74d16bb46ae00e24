/*
 * Ties the home page to its view model. Messages from elsewhere become refreshes and new error
 * counts, and the first appearance starts work that is done once, where later ones only refresh.
 * The settings page is made and loaded at that first appearance but handed to QML only when its
 * tab is first opened.
 */
#include "features/home/MainPageNavigator.h"

#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "device/DeviceInfo.h"

static const PageEntry homeEntry(
    "MainPageNavigator", [](const QVariantMap &arguments) { return std::make_shared<MainPageNavigator>(arguments); });

MainPageNavigator::MainPageNavigator(const QVariantMap &arguments)
    : m_isDualDropMode(arguments.value("isDualDropMode").toBool())
{
    Messages::subscribe(this, "OnRefreshIncomplete", [this](const QVariant &) { Refresh(); });
    Messages::subscribe(this, "RefreshSyncErrorCount",
        [this](const QVariant &) { m_viewModel->RefreshSyncErrorAssessmentCommand(-1); });
    Messages::subscribe(this, "SyncErrorAssessment",
        [this](const QVariant &count) { m_viewModel->RefreshSyncErrorAssessmentCommand(count.toInt()); });
    // The flag is set once and not taken back, so the signal goes out at the first visit only and
    // settings() keeps giving the page while another tab is active.
    connect(m_viewModel.get(), &MainPageNavigatorViewModel::changedSettingsActive, this, [this] {
        if (m_viewModel->getSettingsActive() && !std::exchange(m_isInSettings, true))
            Q_EMIT changedSettings();
    });
}

void MainPageNavigator::appearing()
{
    if (DeviceInfo::current().isPhone())
        m_orientation = Orientation::instance().lock(Orientation::Portrait);
    const bool hasTab
        = m_viewModel->getHomeActive() || m_viewModel->getFavouritesActive() || m_viewModel->getSettingsActive();
    if (!hasTab)
        m_viewModel->Home_Clicked();
    if (!std::exchange(m_hasBegun, true))
        begin();
    else
        Refresh();
}

void MainPageNavigator::begin()
{
    // It sees to the defaults of other pages, long before anybody looks at it.
    m_settings = PageEntry::make("SettingsSummary");
    if (m_settings)
        launch(m_settings, [settings = m_settings.get()] { return settings->load(); });
    m_viewModel->DownloadSite();
    if (m_isDualDropMode)
        launch(shared_from_this(), []() -> QCoro::Task<> { co_await Navigator::instance().open("DualDrop"); });
}

void MainPageNavigator::disappearing()
{
    m_orientation.reset();
}

// Does nothing while no module is selected: the tiles then stay as the last click or load left
// them.
void MainPageNavigator::Refresh()
{
    if (m_viewModel->getPlatform()->getSelectedModule())
        m_viewModel->OnPage_Refresh();
}
