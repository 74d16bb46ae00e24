#include "design/email/SendEmailViewModel.h"

SendEmailViewModel::SendEmailViewModel(std::shared_ptr<EmailDetailModel> emailInfo)
    : EmailInfo(emailInfo ? std::move(emailInfo) : std::make_shared<EmailDetailModel>())
{
}

MethodResult SendEmailViewModel::ValidateSelection()
{
    QList<ValidateModelResult> errors;
    if (EmailInfo->getToAddress().isEmpty())
        errors << ValidateModelResult{"ToAddress", "To must be specified."};
    if (EmailInfo->getEmailSubject().isEmpty())
        errors << ValidateModelResult{"EmailSubject", "Subject must be specified."};
    if (EmailInfo->getEmailSubject().size() >= 128)
        errors << ValidateModelResult{"EmailSubject", "Subject must be less than 128 characters"};
    if (EmailInfo->getEmailBody().size() >= 1024)
        errors << ValidateModelResult{"EmailBody", "Body must be less than 1024 characters"};
    setIsFormValid(errors.isEmpty());
    return MethodResult(errors);
}
