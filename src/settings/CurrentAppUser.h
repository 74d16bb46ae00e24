#pragma once

#include "core/Record.h"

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
    FIELD(QString, CollectionCompanyName, QLatin1StringView(""))
    FIELD(QString, Password, QLatin1StringView(""))
    FIELD(QString, Module, QLatin1StringView(""))
    FIELD(QString, Site, QLatin1StringView(""))
    FIELD(QStringList, PlatformModules)
    FIELD(int, PersonId)
};
