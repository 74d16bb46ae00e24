#pragma once

#include "core/records/Record.h"

// Signing in.
namespace wire
{
struct LoginRequest {
    PLAIN_RECORD(LoginRequest)
    FIELD(QString, Username)
    FIELD(QString, Password)
    FIELD(QString, Pin)
    FIELD(QString, ApiType) ///< "0" with a password
};

struct LoggedInUserModel {
    PLAIN_RECORD(LoggedInUserModel)
    FIELD(int, AppUserID)
    FIELD(QString, FullName)
    LIST_FIELD(QString, Permissions)
    LIST_FIELD(QString, Modules)
    LIST_FIELD(QString, AccessRights)
    FIELD(QString, ErrorMessage) ///< why the sign-in was refused; empty when it was not
    FIELD(QString, Token)
    FIELD(QString, RearEndToken)
    FIELD(QString, Pin) ///< hashed
    FIELD(bool, UserIsLockedOut)
    FIELD(bool, IsAdminUser)
    FIELD(QString, CollectionCompanyName)
    FIELD(int, PersonId)
};
}
