#pragma once

#include "database/Table.h"
#include "settings/CurrentAppUser.h"

/// Who has signed in on this device: a row for each user name, module and site, with what it takes to let them in again
/// without the server. Password and tokens stand in their protected form, here too.
struct AppUser {
    TABLE(AppUser)
    AUTO_KEY(Id)
    FIELD(int, AppUserId)
    FIELD(QString, UserName)
    FIELD(QString, Password)
    FIELD(bool, IsAdminUser)
    FIELD(QString, FullName)
    FIELD(QString, AccessToken)
    FIELD(QString, RearEndToken)
    FIELD(DateTime, TokenExpiryDate)
    FIELD(QString, Pin)
    FIELD(DateTime, LastLoggedIn)
    FIELD(bool, UserIsLockedOut)
    FIELD(QString, CollectionCompanyName, "")
    FIELD(QString, Module)
    FIELD(QString, Site)
    FIELD(int, FailedAttempt)
    FIELD(QString, PlatformModules)
    FIELD(int, PersonId)
    /// Tells the right password also where the protected one can't be read.
    FIELD(QString, PasswordHash)

    /// Without permissions, platform modules and password.
    static CurrentAppUser AppUserToCurrentAppUser(const AppUser &user);
};
