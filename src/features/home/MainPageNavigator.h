#pragma once

#include "core/pages/Page.h"
#include "device/Orientation.h"
#include "features/home/MainPageNavigatorViewModel.h"

/// The home page: tiles, favourites and settings over a bar that leads to each of them, and out.
class MainPageNavigator : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(MainPageNavigatorViewModel *viewModel READ viewModel CONSTANT)
    /// The settings area, from the moment at which the operator goes there; null where none is built in.
    Q_PROPERTY(Page *settings READ settings NOTIFY changedSettings)

public:
    /// The argument "isDualDropMode" opens the page that prints labels of two drops above this one.
    explicit MainPageNavigator(const QVariantMap &arguments = {});

    QCoro::Task<> load() override { return m_viewModel->GetMasterData(); }
    void appearing() override;
    void disappearing() override;

    MainPageNavigatorViewModel *viewModel() const override { return m_viewModel.get(); }
    Page *settings() const { return m_isInSettings ? m_settings.get() : nullptr; }

Q_SIGNALS:
    void changedSettings();

private:
    void begin();
    void Refresh();

    const std::shared_ptr<MainPageNavigatorViewModel> m_viewModel = std::make_shared<MainPageNavigatorViewModel>();
    const bool m_isDualDropMode;
    std::shared_ptr<Page> m_settings;
    bool m_isInSettings = false;
    Orientation::Lock m_orientation;
    bool m_hasBegun = false;
};
