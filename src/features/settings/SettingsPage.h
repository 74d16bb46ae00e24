#pragma once

#include "design/pages/BaseContentPage.h"
#include "features/settings/SettingsViewModel.h"

/// A page of the settings area. It stands beside the menu or, where the display is too narrow, alone. Most are nothing
/// but their layout: one file in the folder pages/. Those that do more derive from this.
class SettingsPage : public BaseContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(SettingsViewModel *viewModel READ viewModel CONSTANT)
    Q_PROPERTY(QString title READ title CONSTANT)

public:
    /// Takes the argument "viewModel", that of the menu which leads here, or makes its own.
    explicit SettingsPage(QString name, const QVariantMap &arguments = {});

    QUrl layout() const override;
    QCoro::Task<> load() override { return m_viewModel->Load(); }

    SettingsViewModel *viewModel() const override { return m_viewModel.get(); }
    QString title() const;

private:
    SettingsPage(QString name, std::shared_ptr<SettingsViewModel> viewModel);

    const QString m_name;
    const std::shared_ptr<SettingsViewModel> m_viewModel;
};
