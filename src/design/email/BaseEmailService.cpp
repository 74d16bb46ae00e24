/*
 * Asks the operator for an email, then sends it when there is internet or stores it in a backlog
 * when there isn't. ProcessEmailBacklog later sends the stored rows of one reference type through
 * the same HandleSendEmailAsync. Runs over the backlog go through one queue, and a row is removed
 * once its sending ended without an error.
 */
#include "design/email/BaseEmailService.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "database/BOEmailBacklog.h"
#include "design/email/SendEmailDialog.h"
#include "device/DeviceState.h"

#include <QScopeGuard>

namespace
{
BaseEmailService::Details emailIn(const EmailBacklog &row)
{
    const auto details = std::make_shared<EmailDetailModel>();
    details->ReferenceId = row.ReferenceId;
    details->setToAddress(row.ToAddress);
    details->setCCAddress(row.CCAddress);
    details->setEmailSubject(row.EmailSubject);
    details->setEmailBody(row.EmailBody);
    return details;
}
}

QCoro::Task<MethodResult> BaseEmailService::ShowEmailPrompt(Details details)
{
    try {
        const auto dialog = std::make_shared<SendEmailDialog>(std::move(details));
        // Any other response sends and stores nothing, and the caller gets a default result.
        if (co_await Navigator::instance().showDialog(dialog) != DialogResponse::OK)
            co_return MethodResult();
        // The details were moved into the dialog, so they are read back from there. Awaiting
        // inside the try block lets the catch turn a failure of either path into a result.
        if (DeviceState::instance().isInternetAvailable())
            co_return co_await sendNow(dialog->EmailInfo());
        co_return co_await keepForLater(dialog->EmailInfo());
    } catch (...) {
        co_return MethodResult(std::current_exception());
    }
}

QCoro::Task<MethodResult> BaseEmailService::sendNow(Details details)
{
    MethodResult result = co_await HandleSendEmailAsync(std::move(details));
    if (result.IsOk())
        Dialogs::instance().showSnackbar("Email triggered successfully.");
    co_return result;
}

QCoro::Task<MethodResult> BaseEmailService::keepForLater(Details details)
{
    BOEmailBacklog backlog;
    // The four fields below overwrite what the new item holds. ReferenceId isn't copied from the
    // details, so the reference of the row comes from CreateEmailBacklogItem.
    backlog.Model = CreateEmailBacklogItem();
    backlog.Model.ToAddress = details->getToAddress();
    backlog.Model.CCAddress = details->getCCAddress();
    backlog.Model.EmailSubject = details->getEmailSubject();
    backlog.Model.EmailBody = details->getEmailBody();
    MethodResult result = co_await backlog.SaveChanges();
    if (result.IsOk())
        Dialogs::instance().showSnackbar("Email will be triggered when you're back online.");
    co_return result;
}

QCoro::Task<> BaseEmailService::ProcessEmailBacklog(EmailBacklog::ReferenceTypeIndex referenceType)
{
    // Being static, the queue is shared by all services, so that two runs can't fetch and send the
    // same rows side by side.
    static SerialQueue runs;
    Answer<bool> ended(false);
    runs.add(nullptr, "ProcessEmailBacklog", [this, referenceType, giver = ended.giver()]() -> QCoro::Task<> {
        // The guard answers even if sendWaiting throws; without it the caller would wait on. The
        // run uses this service, which must therefore live until the answer is given.
        const auto done = qScopeGuard([&] { giver.give(true); });
        co_await sendWaiting(referenceType);
    });
    co_await ended;
}

QCoro::Task<> BaseEmailService::sendWaiting(EmailBacklog::ReferenceTypeIndex referenceType)
{
    int sent = 0;
    const QList<EmailBacklog> waiting = co_await BOEmailBacklog::FetchPendingEmails(referenceType);
    for (const EmailBacklog &row : waiting) {
        // A row that isn't valid is skipped but stays in the backlog for a later run.
        if (!co_await ValidateQueuedItem(row.ReferenceId))
            continue;
        const MethodResult result = co_await HandleSendEmailAsync(emailIn(row));
        // An error ends the run: this row and those after it stay stored, while the ones handled
        // before are already removed.
        if (result.ResultType == MethodResult::Error)
            co_return;
        if (result.IsOk())
            ++sent;
        // A result that is neither an error nor OK also removes the row, but it isn't counted.
        // With one skipped row and two sent ones, `sent` is 2 and the message speaks of multiple
        // emails.
        co_await DatabaseAsync::remove(row);
    }
    if (sent > 0)
        Dialogs::instance().showSnackbar(
            sent > 1 ? "Multiple emails triggered successfully" : "Email triggered successfully");
}
