/*
 * Refuses backlog entries whose reference id isn't positive, such as one left at 0, and lists the
 * entries of one reference type.
 */
#include "database/BOEmailBacklog.h"

QList<ValidateModelResult> BOEmailBacklog::ValidateRecord() const
{
    if (Model.ReferenceId <= 0)
        return {{"ReferenceId", "Reference Id must be specified"}};
    return {};
}

QCoro::Task<QList<EmailBacklog>> BOEmailBacklog::FetchPendingEmails(EmailBacklog::ReferenceTypeIndex referenceType)
{
    return Rows<EmailBacklog>().where(&EmailBacklog::ReferenceType, referenceType).listAsync();
}
