#pragma once

#include "core/pages/BaseDialog.h"
#include "design/email/SendEmailViewModel.h"

/// Asks for recipients, subject and text of an e-mail, and answers OK once they will do. It sends nothing.
class SendEmailDialog : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(SendEmailViewModel *ViewModel READ ViewModel CONSTANT)
    /// What the last Send found wrong, by the name of the field.
    PROPERTY(QVariantMap, FieldErrors)

public:
    explicit SendEmailDialog(std::shared_ptr<EmailDetailModel> details = nullptr);

    SendEmailViewModel *ViewModel() const { return m_viewModel.get(); }
    std::shared_ptr<EmailDetailModel> EmailInfo() const { return m_viewModel->EmailInfo; }

    void HandlePrimaryButtonTapped() override;
    Q_INVOKABLE void OnFieldLostFocus() { m_viewModel->ValidateSelection(); }

private:
    const std::shared_ptr<SendEmailViewModel> m_viewModel;
};
