#pragma once

#include "core/pages/Page.h"
#include "features/settings/SettingsViewModel.h"

/// The settings area: the menu, and beside it, where the display is wide enough, the chosen page. Other pages open it
/// by its name or place its layout inside their own.
class SettingsSummary : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(SettingsViewModel *viewModel READ viewModel CONSTANT)

public:
    ~SettingsSummary() override;

    QUrl layout() const override;
    /// Also to be called by a page that shows the settings area only later.
    QCoro::Task<> load() override;
    SettingsViewModel *viewModel() const override { return m_viewModel.get(); }

private:
    const std::shared_ptr<SettingsViewModel> m_viewModel = std::make_shared<SettingsViewModel>();
};
