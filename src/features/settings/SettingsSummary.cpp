#include "features/settings/SettingsSummary.h"

#include "core/pages/PageEntry.h"

static const PageEntry summary(
    "SettingsSummary", [](const QVariantMap &) { return std::make_shared<SettingsSummary>(); });

SettingsSummary::~SettingsSummary()
{
    // The page beside the menu holds the view model, which holds the page.
    m_viewModel->close();
}

QCoro::Task<> SettingsSummary::load()
{
    m_viewModel->start();
    co_return;
}

QUrl SettingsSummary::layout() const
{
    return QUrl("qrc:/qt/qml/Quorvel/Features/Settings/SettingsSummaryLayout.qml");
}
