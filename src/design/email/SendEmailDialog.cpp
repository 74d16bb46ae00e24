#include "design/email/SendEmailDialog.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/PageEntry.h"

static const PageEntry sendEmailEntry(
    "SendEmailDialog", [](const QVariantMap &) { return std::make_shared<SendEmailDialog>(); });

SendEmailDialog::SendEmailDialog(std::shared_ptr<EmailDetailModel> details)
    : m_viewModel(std::make_shared<SendEmailViewModel>(std::move(details)))
{
    setPrimaryButtonText("Send");
    setSecondaryButtonText("Cancel");
    setCloseButtonVisible(true);
}

void SendEmailDialog::HandlePrimaryButtonTapped()
{
    const MethodResult result = m_viewModel->ValidateSelection();
    QVariantMap errors;
    for (const ValidateModelResult &error : result.ValidationErrors)
        errors[error.FieldName] = error.Message;
    setFieldErrors(errors);
    if (result.IsOk())
        BaseDialog::HandlePrimaryButtonTapped();
    else
        Dialogs::instance().showError(result.ValidationMessage(), "Validation Error");
}
