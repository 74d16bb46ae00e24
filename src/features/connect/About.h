#pragma once

#include "core/pages/Page.h"
#include "features/connect/AboutViewModel.h"

/// The settings menu's page for the support desk. It stands beside the menu or, on a narrow display, alone.
class About : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(AboutViewModel *viewModel READ viewModel CONSTANT)

public:
    AboutViewModel *viewModel() const override { return m_viewModel.get(); }

private:
    const std::shared_ptr<AboutViewModel> m_viewModel = std::make_shared<AboutViewModel>();
};
