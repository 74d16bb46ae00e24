#pragma once

#include "core/records/Record.h"

#include <QStringList>

/// The operator who is signed in, with the secrets that signing in again silently takes.
struct CurrentAppUser {
    RECORD(CurrentAppUser, record::ExactNames)
    FIELD(int, Id)
    FIELD(QString, UserName)
    FIELD(bool, IsAdminUser)
    FIELD(QString, FullName)
    FIELD(QStringList, Permissions)
    FIELD(QString, AccessToken)
    FIELD(QString, RearEndToken)
    FIELD(DateTime, TokenExpiryDate)
    FIELD(bool, UserIsLockedOut)
    FIELD(QString, CollectionCompanyName, "")
    FIELD(QString, Password, "")
    FIELD(QString, Module, "")
    FIELD(QString, Site, "")
    FIELD(QStringList, PlatformModules)
    FIELD(int, PersonId)
};
