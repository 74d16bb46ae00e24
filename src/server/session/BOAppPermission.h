#pragma once

#include "server/clients/AppSettingsClient.h"
#include "server/records/PermissionTypeEnum.h"
#include "server/session/AppPermission.h"

/// What stands beside a permission's own number in the rows of an assessment tile; -1 for plain tiles.
struct PermissionAssessment {
    int TypeId = -1;
    int TypeGroupId = -1;
    int SeasonId = -1;
    int FacilityId = -1;
};

/// What operators can be allowed to do at all, and what each of them may do and likes best. The module is that of the
/// settings at the time of the call.
struct BOAppPermission {
    using Assessment = PermissionAssessment;

    /// What a server can allow its operators, as far as this version knows it.
    static QCoro::Task<QList<AppPermission>> DownloadPermissions(AppSettingsClient client);
    /// Takes these in place of the stored ones.
    static QCoro::Task<> SeedPermissions(QList<AppPermission> permissions);

    static QString GetImageSourcePath(PermissionTypeEnum::Value permission);

    static QCoro::Task<QList<AppUserAppPermission>> GetPermissionByUserIdAndModuleAsync(int userId, QString module);
    static QCoro::Task<QList<AppUserAccessRights>> GetAccessRightsByUserIdAndBackend(int userId, QString backend);

    /// Stores whether the user likes it, in a new row where there is none.
    static QCoro::Task<> UpdateFavouritePermissionAsync(
        int userId, int permissionId, bool isFavourite, Assessment assessment = {});
    /// Of this user alone.
    static QCoro::Task<> DeletePermissionAsync(int userId, int permissionId, Assessment assessment);
};
