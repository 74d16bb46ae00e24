#pragma once

#include "database/Table.h"

/// An e-mail that waits to be sent, and the record that it is about.
struct EmailBacklog {
    TABLE(EmailBacklog)
    UNSENT()
    enum ReferenceTypeIndex { Assessments = 1 };
    Q_ENUM(ReferenceTypeIndex)

    AUTO_KEY(EmailBacklogId)
    FIELD(ReferenceTypeIndex, ReferenceType)
    FIELD(int, ReferenceId)
    FIELD(QString, ToAddress)
    FIELD(QString, CCAddress)
    FIELD(QString, EmailSubject)
    FIELD(QString, EmailBody)

    EmailBacklog() = default;
    EmailBacklog(ReferenceTypeIndex referenceType, int referenceId)
        : ReferenceType(referenceType)
        , ReferenceId(referenceId)
    {
    }
    QString AsReadableCaption() const;
};
