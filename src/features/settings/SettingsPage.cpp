#include "features/settings/SettingsPage.h"

#include "core/pages/PageEntry.h"
#include "features/settings/SettingsMenu.h"

namespace
{
const std::vector<PageEntry> entries = [] {
    std::vector<PageEntry> entries;
    for (const char *name : {SETTINGS_PAGES})
        entries.emplace_back(name, [name](const QVariantMap &arguments) {
            return std::make_shared<SettingsPage>(QString::fromLatin1(name), arguments);
        });
    return entries;
}();

std::shared_ptr<SettingsViewModel> viewModelOf(const QVariantMap &arguments)
{
    const auto given = arguments.value("viewModel").value<std::shared_ptr<SettingsViewModel>>();
    return given ? given : std::make_shared<SettingsViewModel>();
}
}

SettingsPage::SettingsPage(QString name, const QVariantMap &arguments)
    : SettingsPage(std::move(name), viewModelOf(arguments))
{
}

SettingsPage::SettingsPage(QString name, std::shared_ptr<SettingsViewModel> viewModel)
    : BaseContentPage(viewModel)
    , m_name(std::move(name))
    , m_viewModel(std::move(viewModel))
{
}

QUrl SettingsPage::layout() const
{
    return QUrl(QString("qrc:/qt/qml/Quorvel/Features/Settings/%1.qml").arg(m_name));
}

QString SettingsPage::title() const
{
    return SettingsMenu::labelOf(m_name);
}
