#pragma once

#include "core/pages/Page.h"
#include "device/Orientation.h"
#include "features/signin/LoginViewModel.h"

/// Where every operator begins. From here on the client speaks the language that was chosen for it.
class LoginPage : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(LoginViewModel *viewModel READ viewModel CONSTANT)

public:
    LoginPage();
    void appearing() override;
    void disappearing() override;
    void closed() override;
    /// A display between two drops works without a sign-in: the way back leads there.
    bool backPressed() override;
    LoginViewModel *viewModel() const override { return m_viewModel.get(); }

private:
    const std::shared_ptr<LoginViewModel> m_viewModel;
    Orientation::Lock m_orientation;
    bool m_hasStarted = false;
};
