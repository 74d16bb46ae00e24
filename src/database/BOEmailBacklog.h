#pragma once

#include "database/BaseBusinessObject.h"
#include "database/tables/EmailBacklog.h"

/// An e-mail that was written without a network.
class BOEmailBacklog : public BaseBusinessObject<EmailBacklog>
{
public:
    QString ClassNameToText() const override { return "Email Backlog"; }
    QList<ValidateModelResult> ValidateRecord() const override;

    /// The oldest first.
    static QCoro::Task<QList<EmailBacklog>> FetchPendingEmails(EmailBacklog::ReferenceTypeIndex referenceType);
};
