#pragma once

#include "database/tables/EmailBacklog.h"
#include "design/email/SendEmailViewModel.h"

/// E-mails about one kind of record: sent at once, or kept on the device until there is a network again. A service must
/// live until what it was asked has ended.
class BaseEmailService
{
public:
    using Details = std::shared_ptr<EmailDetailModel>;

    virtual ~BaseEmailService() = default;

    /// Lets the operator write an e-mail, or finish this one. Cancelling is a success. Never throws.
    QCoro::Task<MethodResult> ShowEmailPrompt(Details details = nullptr);
    /// Sends what waits, the oldest first, up to the first error. Runs take turns, so nothing is sent twice. What they
    /// throw is recorded.
    QCoro::Task<> ProcessEmailBacklog(EmailBacklog::ReferenceTypeIndex referenceType);

protected:
    /// After an Error an e-mail stays in the backlog; every other result is the end of it.
    virtual QCoro::Task<MethodResult> HandleSendEmailAsync(Details details) = 0;
    /// A new row that names the record.
    virtual EmailBacklog CreateEmailBacklogItem() = 0;
    /// False keeps an e-mail about this record waiting.
    virtual QCoro::Task<bool> ValidateQueuedItem(int referenceId) = 0;

private:
    QCoro::Task<MethodResult> sendNow(Details details);
    QCoro::Task<MethodResult> keepForLater(Details details);
    QCoro::Task<> sendWaiting(EmailBacklog::ReferenceTypeIndex referenceType);
};
