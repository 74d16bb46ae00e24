/*
 * Turns an SQLite result code into one of five reasons, and that reason into the message which the
 * exception carries. Text and stored reason both come from reasonOf, so they can't disagree.
 */
#include "database/DatabaseException.h"

#include <sqlite3.h>

namespace
{
DatabaseException::Reason reasonOf(int code)
{
    // Extended codes keep the primary one in their low byte: SQLITE_BUSY_SNAPSHOT is 517, and 517
    // & 0xff is 5, SQLITE_BUSY.
    switch (code & 0xff) {
    case SQLITE_BUSY:
    case SQLITE_LOCKED:
        return DatabaseException::Locked;
    case SQLITE_FULL:
        return DatabaseException::Full;
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
        return DatabaseException::Damaged;
    case SQLITE_CONSTRAINT:
        return DatabaseException::Constraint;
    default:
        return DatabaseException::Other;
    }
}

QString explain(DatabaseException::Reason reason, const QString &details)
{
    switch (reason) {
    case DatabaseException::Locked:
        return QString("The local database is in use. Please try again. (%1)").arg(details);
    case DatabaseException::Full:
        return QString("The storage of this device is full, nothing was saved. "
                       "Please free some space and try again. (%1)")
            .arg(details);
    case DatabaseException::Damaged:
        return QString("The local database is damaged. It was left as it is, since it may hold unsent work: "
                       "please hand the device to support. (%1)")
            .arg(details);
    default:
        return details;
    }
}
}

// The base class is built before m_reason, which therefore can't be used for the text.
DatabaseException::DatabaseException(int code, const QString &details)
    : Exception(explain(reasonOf(code), details))
    , m_reason(reasonOf(code))
{
}
