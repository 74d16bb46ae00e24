#pragma once

#include "database/Table.h"

/// What the server lets operators do at all: a row for each feature of the client.
struct AppPermission {
    TABLE(AppPermission)
    KEY(int, AppPermisssionId)
    FIELD(QString, AppPermisssionName)
    FIELD(bool, CanBeUsedOffline)
    FIELD(QString, Description)
    FIELD(QString, IconSource)
};

/// What one user may do in one module, and which of it is a favourite.
struct AppUserAppPermission {
    TABLE(AppUserAppPermission)
    AUTO_KEY(AppUserAppPermissionId)
    FIELD(int, AppUserId)
    FIELD(int, AppPermissionId)
    FIELD(bool, IsFavourite)
    FIELD(QString, Module)
    FIELD(int, PlatformModuleId)
    FIELD(int, AssessmentTypeId)
    FIELD(int, AssessmentTypeGroupId)
    FIELD(int, WebFavouriteId)
    FIELD(qint64, RowVersion)
    FIELD(bool, IsSynced)
    FIELD(DateTime, CreatedDateTime, DateTime::now())
    FIELD(DateTime, DeletedDateTime, 2099, 12, 31)
    FIELD(int, SeasonId, -1)
    FIELD(int, FacilityId, -1)
};

/// The finer rights of whoever signed in online last.
struct AppUserAccessRights {
    TABLE(AppUserAccessRights)
    AUTO_KEY(Id)
    FIELD(int, AppUserId)
    FIELD(QString, Description)
    FIELD(QString, Module)
};
